namespace Vantor.Weapons.Tests;

public sealed class WeaponHudTests
{
    [Theory]
    [InlineData(50, 8)]
    [InlineData(30, 4)] // half a round goes to the even number
    [InlineData(11, 2)]
    [InlineData(10, 2)]
    [InlineData(5, 1)]
    public void Rounds_turn_red_when_few_are_left(int magazine, int few) => Assert.Equal(few, WeaponUI.GetWarningThreshold(magazine));
}
