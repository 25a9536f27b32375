/*
 * Reads the GPOS table of a typeface once, on construction, and then answers how much the advance
 * between two glyphs changes. The constructor follows the features tagged "kern" to their lookups
 * and collects the offsets of the pair tables within the raw bytes. Between asks those tables in
 * order until LookUp finds an answer, and remembers the result for the pair. After construction
 * just that memory changes, and it is a concurrent dictionary, so several threads may ask at once.
 */
using System.Buffers.Binary;
using System.Collections.Concurrent;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// How much closer certain letters of a typeface stand together, read from its positioning table.
/// Skia draws glyphs one beside the other and leaves this to the caller.
/// </summary>
internal sealed class Kerning
{
    private const uint PositioningTable = 0x47504F53; // "GPOS"
    private const ushort PairAdjustment = 2;
    private const ushort Extension = 9;

    private readonly byte[] _table;
    private readonly List<int> _pairTables = [];
    private readonly ConcurrentDictionary<uint, short> _known = [];

    public Kerning(SKTypeface typeface)
    {
        // A typeface without the table leaves an empty array and no pair tables, so Between
        // answers 0.
        if (!typeface.TryGetTableData(PositioningTable, out _table!)) _table = [];
        if (_table.Length > 0) FindPairTables();
    }

    /// <summary>The change of the left glyph's advance, in units of the typeface.</summary>
    public short Between(ushort left, ushort right)
    {
        if (_pairTables.Count == 0) return 0;
        // The left glyph fills the high 16 bits: 3 and 5 give 0x00030005, and 5 and 3 another key.
        var key = (uint)(left << 16 | right);
        if (_known.TryGetValue(key, out var value)) return value;
        foreach (var table in _pairTables)
            if (LookUp(table, left, right, out value)) break;
        // LookUp sets 0 when it finds nothing, so pairs without kerning are remembered too and not
        // searched again.
        _known[key] = value;
        return value;
    }

    private void FindPairTables()
    {
        int features = U16(6), lookups = U16(8);
        for (var i = 0; i < U16(features); i++)
        {
            var record = features + 2 + i * 6;
            if (BinaryPrimitives.ReadUInt32BigEndian(_table.AsSpan(record)) != 0x6B65726E) continue; // "kern"
            var feature = features + U16(record + 4);
            for (var j = 0; j < U16(feature + 2); j++)
                AddLookup(lookups + U16(lookups + 2 + U16(feature + 4 + j * 2) * 2));
        }
    }

    private void AddLookup(int lookup)
    {
        var kind = U16(lookup);
        for (var i = 0; i < U16(lookup + 4); i++)
        {
            var table = lookup + U16(lookup + 6 + i * 2);
            var tableKind = kind;
            // An extension wraps another table: the real kind stands at 2, and at 4 a 32-bit
            // distance counted from the wrapper itself.
            if (kind == Extension)
            {
                tableKind = U16(table + 2);
                table += (int)BinaryPrimitives.ReadUInt32BigEndian(_table.AsSpan(table + 4));
            }
            // Several features may name the same lookup; its tables need searching once.
            if (tableKind == PairAdjustment && !_pairTables.Contains(table)) _pairTables.Add(table);
        }
    }

    /// <summary>Whether the table speaks of the pair; only the left glyph's advance is of interest.</summary>
    private bool LookUp(int table, ushort left, ushort right, out short value)
    {
        value = 0;
        var covered = CoverageIndex(table + U16(table + 2), left);
        if (covered < 0) return false;
        int firstFormat = U16(table + 4), firstSize = ValueSize(firstFormat), secondSize = ValueSize(U16(table + 6));
        const int advance = 4;
        if ((firstFormat & advance) == 0) return false;
        // Each set bit of a format stands for one 2-byte field, in bit order. Format 5 has bits 1
        // and 4, so the advance stands 2 bytes in and the whole value takes 4.
        var advanceAt = ValueSize(firstFormat & (advance - 1));

        if (U16(table) == 1)
        {
            // Format 1 lists pairs singly, sorted by right glyph. A pair that is missing answers
            // false, so that the next table is tried.
            var set = table + U16(table + 10 + covered * 2);
            var recordSize = 2 + firstSize + secondSize;
            for (int low = 0, high = U16(set) - 1; low <= high;)
            {
                var middle = (low + high) / 2;
                var record = set + 2 + middle * recordSize;
                int found = U16(record);
                if (found == right)
                {
                    value = (short)U16(record + 2 + advanceAt);
                    return true;
                }
                if (found < right) low = middle + 1;
                else high = middle - 1;
            }
            return false;
        }

        // Here glyphs fall into classes that index a matrix, one row for each left class. With 4
        // right classes, left class 2 and right class 1 give cell 2 * 4 + 1 = 9. A covered left
        // glyph ends the search, even where the value is 0.
        var leftClass = GlyphClass(table + U16(table + 8), left);
        var rightClass = GlyphClass(table + U16(table + 10), right);
        var rightClasses = U16(table + 14);
        value = (short)U16(table + 16 + (leftClass * rightClasses + rightClass) * (firstSize + secondSize) + advanceAt);
        return true;
    }

    private int CoverageIndex(int coverage, ushort glyph)
    {
        // A list has 2 bytes for each glyph, and the position is the index. Otherwise 6-byte
        // ranges hold first, last and the first one's index: in 10 to 20 starting at 4, glyph 13
        // gives 7.
        var isList = U16(coverage) == 1;
        for (int low = 0, high = U16(coverage + 2) - 1; low <= high;)
        {
            var middle = (low + high) / 2;
            var entry = coverage + 4 + middle * (isList ? 2 : 6);
            int first = U16(entry), last = isList ? first : U16(entry + 2);
            if (glyph < first) high = middle - 1;
            else if (glyph > last) low = middle + 1;
            else return isList ? middle : U16(entry + 4) + glyph - first;
        }
        return -1;
    }

    private int GlyphClass(int classes, ushort glyph)
    {
        if (U16(classes) == 1)
        {
            var index = glyph - U16(classes + 2);
            return index >= 0 && index < U16(classes + 4) ? U16(classes + 6 + index * 2) : 0;
        }
        for (int low = 0, high = U16(classes + 2) - 1; low <= high;)
        {
            var middle = (low + high) / 2;
            var range = classes + 4 + middle * 6;
            if (glyph < U16(range)) high = middle - 1;
            else if (glyph > U16(range + 2)) low = middle + 1;
            else return U16(range + 4);
        }
        // A glyph in no range is of class 0, which has a row and column of its own.
        return 0;
    }

    private static int ValueSize(int format) => System.Numerics.BitOperations.PopCount((uint)format) * 2;

    /// <summary>
    /// Font tables are big-endian; an offset outside the table throws.
    /// </summary>
    private ushort U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(_table.AsSpan(at));
}
