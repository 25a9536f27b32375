using Vantor.Engine;
using Vantor.Online;

#if WITH_GALLERY
return GameLoop.Play(args, Vantor.Gallery.GalleryCatalogue.Korvex.WithServices());
#else
return GameLoop.Play(args, Vantor.Content.Catalogue.Korvex.WithServices());
#endif
