using Vantor.Online;

namespace Vantor.Menus;

/// <summary>How the reward popup presents one kind of offer. The plain texts show where there is no reference to a table.</summary>
public sealed class AdvertMenuView
{
    public string Title = "Reward";
    public LocalizedString? TitleStringRef;
    public string[] Info = ["Watch short video to get additional", "{value}", "and unlock your statistics preview"];
    public LocalizedString? InfoStringRef;
    public bool UseValueSign = true;
    public bool UseValueColors;
    public Color DefaultColor = Color.White;
    public Color PositiveColor = Color.Parse("#14C79C");
    public Color NegativeColor = Color.Parse("#EF3054");
}

public sealed record AdvertMenuTypeViewPair(AdvertMenuType Type, AdvertMenuView View);
