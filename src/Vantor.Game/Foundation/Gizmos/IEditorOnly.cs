namespace Vantor.Foundation;

/// <summary>Marks components that serve developers alone and play no part in the game.</summary>
public interface IEditorOnly;
