namespace Vantor.Foundation;

/// <summary>The piece of a scene that captures the pointer for play and frees it for pages and popups.</summary>
public interface IPointerLock
{
    void RequestPointerLock(bool locked);
}
