using System.Security.Cryptography;
using Vantor.Parameters;
using Vantor.Services;

namespace Vantor.Records;

public static partial class CustomPlayUtility
{
    /// <summary>The Custom presets of all modes as they lie on the disk, each encrypted and under its name.</summary>
    public sealed class CustomPlayFile
    {
        public const string UsualName = "CustomPlayRecord";

        public List<string> index = [];
        public List<string> content = [];

        /// <summary>None when there is no file. One that makes no sense is set aside.</summary>
        public static CustomPlayFile? Load(string fileName = UsualName)
        {
            if (PersistentString.LoadString(fileName) is not { } stored) return null;
            if (Json.TryRead<CustomPlayFile>(stored.Value, out var file) && file.index.Count == file.content.Count) return file;
            PersistentString.SetAside(fileName, "It is no list of presets.");
            return null;
        }

        public void Save(string fileName = UsualName) => new PersistentString(fileName, Json.Write(this)).Save();

        /// <summary>Adds the preset, or replaces its entry.</summary>
        public void Store(RequestParametersPreset preset)
        {
            var entry = CryptographyUtility.EncryptStringAES(Json.Write(preset), APIConstants.KEY, APIConstants.IV);
            if (index.IndexOf(preset.Name) is >= 0 and var place)
            {
                content[place] = entry;
                return;
            }
            index.Add(preset.Name);
            content.Add(entry);
        }

        /// <summary>
        /// Overwrites a preset from its entry; false when it has none. An entry that can't be read counts as none: the file is
        /// set aside and written again with the others.
        /// </summary>
        public bool Restore(RequestParametersPreset preset, string fileName = UsualName)
        {
            var place = index.IndexOf(preset.Name);
            if (place < 0) return false;
            if (Open(content[place]) is { } stored)
            {
                // The file has no say in which level is loaded, nor in which results the play counts for.
                var own = preset.Parameters.levelInfo;
                (stored.levelInfo.game_mode, stored.levelInfo.scene) = (own.game_mode, own.scene);
                preset.Parameters = stored;
                return true;
            }
            PersistentString.SetAside(fileName, $"Its entry \"{preset.Name}\" can't be read.");
            index.RemoveAt(place);
            content.RemoveAt(place);
            Save(fileName);
            return false;
        }

        private static SingletonParameters.RequestParameters? Open(string? entry)
        {
            try
            {
                var text = CryptographyUtility.DecryptStringAES(entry ?? "", APIConstants.KEY, APIConstants.IV);
                return JsonNode.Parse(text).Has(nameof(RequestParametersPreset._parameters)) ? Json.Read<RequestParametersPreset>(text).Parameters : null;
            }
            catch (Exception error) when (error is FormatException or CryptographicException or JsonFormatException)
            {
                return null;
            }
        }
    }
}
