using Vantor.Engine;

return GameLoop.Play(args, GameDefinition.Empty);
