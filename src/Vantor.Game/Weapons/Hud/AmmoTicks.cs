namespace Vantor.Weapons;

/// <summary>One tick for each round of the magazine, the spent ones pale; a bar where they would be too thin.</summary>
public sealed class AmmoTicks : Graphic
{
    private const float Gap = 2;
    private const int Most = 60;

    private int _ammo, _magazine;

    public void Show(int ammo, int magazine)
    {
        if ((_ammo, _magazine) == (ammo, magazine)) return;
        (_ammo, _magazine) = (ammo, magazine);
        Changed();
    }

    protected override void Draw(Painter painter, Vector2 size)
    {
        if (_magazine <= 0) return;
        if (_magazine > Most)
        {
            painter.Fill(new Rect(Vector2.Zero, size), Color.WithAlpha(Color.A * 0.2f));
            painter.Fill(new Rect(0, 0, size.X * _ammo / _magazine, size.Y), Color);
            return;
        }
        var step = (size.X + Gap) / _magazine;
        for (var i = 0; i < _magazine; i++)
            painter.Fill(new Rect(i * step, 0, Math.Max(step - Gap, 1), size.Y), i < _ammo ? Color : Color.WithAlpha(Color.A * 0.2f));
    }
}
