namespace Vantor.Foundation;

/// <summary>A component that can be brought back to a clean state; spawners ask every one on an object they hand out.</summary>
public interface IResettable
{
    void ResetValues();
}
