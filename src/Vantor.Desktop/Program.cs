using Vantor.Content;
using Vantor.Engine;

return GameLoop.Play(args, Catalogue.Korvex);
