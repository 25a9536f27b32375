using Vantor.Engine;
using Vantor.Online;

#if WITH_GALLERY
return GameLoop.Play(args, static () => Vantor.Gallery.GalleryCatalogue.Korvex.WithServices());
#else
return GameLoop.Play(args, static () => Vantor.Content.Catalogue.Korvex.WithServices());
#endif
