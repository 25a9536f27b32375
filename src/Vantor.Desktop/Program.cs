using Vantor.Engine;

#if WITH_GALLERY
return GameLoop.Play(args, Vantor.Gallery.GalleryCatalogue.Korvex);
#else
return GameLoop.Play(args, Vantor.Content.Catalogue.Korvex);
#endif
