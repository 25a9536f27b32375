namespace Vantor.Menus;

/// <summary>A chip in the place of a flag. Whoever shows it writes its code on it.</summary>
public sealed class CountryFlag(string name, string code, Color fill) : Sprite
{
    public string Name => name;
    public string Code => code;
    public override Vector2 Size => new(32, 22);

    public override void Draw(Painter painter, Rect area, Color color) => painter.Fill(area, fill * color, radius: area.Height / 4);
}
