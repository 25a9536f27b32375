/*
 * Translates a named billboard shape into a width and height, of which only the proportion is
 * common ground: some pairs are in small whole numbers, others have a height of 1.
 */
namespace Vantor.Online;

public static class BillboardAdvertSupportedSizes
{
    /// <summary>
    /// Values number from 0 in this order, so inserting a member shifts those after it. Names are
    /// rounded: SixByOne is 6.4 to 1.
    /// </summary>
    public enum BillboardAdvertSupportedType
    {
        SixByOne,
        TwoByThree,
        ThreeByTwo,
        ThreeByFour,
        FourByThree,
        EightByOne,
        SixByFive,
        SixTeenByNine,
    }

    /// <summary>Width and height.</summary>
    public static Vector2 GetNumericValue(BillboardAdvertSupportedType sizeType) => sizeType switch
    {
        BillboardAdvertSupportedType.SixByOne => new(6.4f, 1),
        BillboardAdvertSupportedType.TwoByThree => new(2, 3),
        BillboardAdvertSupportedType.ThreeByTwo => new(3, 2),
        BillboardAdvertSupportedType.ThreeByFour => new(3, 4),
        BillboardAdvertSupportedType.FourByThree => new(4, 3),
        BillboardAdvertSupportedType.EightByOne => new(8.08f, 1),
        BillboardAdvertSupportedType.SixByFive => new(6, 5),
        BillboardAdvertSupportedType.SixTeenByNine => new(16, 9),
        _ => throw new ArgumentOutOfRangeException(nameof(sizeType), sizeType, null),
    };
}
