/*
 * Builds a scope by looking up template names made from the attachment's number and, if possible,
 * the gun's. It returns null when neither template exists; GunLoader then leaves the weapon its
 * own sight.
 */
using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>Makes the scope that a weapon's record names; one made for the weapon's model comes first.</summary>
public static class ScopeFactory
{
    public static ScopeInfo? CreateScope(SingletonParameters.AttachmentInfo attachment, int gunModelID)
    {
        if (attachment.modelID < 0) throw new ArgumentException("Scope ModelID must be positive!");
        // Scope 3 on gun 12 tries "PF_Scope_3_GunModel_12" first, then "PF_Scope_3".
        var template = Template.Find(ScopeInfoToScopeName(attachment, gunModelID)) ?? Template.Find(ScopeInfoToScopeName(attachment));
        return template.OrNone()?.Copy().Get<ScopeInfo>();
    }

    public static string ScopeInfoToScopeName(SingletonParameters.AttachmentInfo attachment) => $"PF_Scope_{attachment.modelID}";

    public static string ScopeInfoToScopeName(SingletonParameters.AttachmentInfo attachment, int gunModelID) =>
        $"{ScopeInfoToScopeName(attachment)}_GunModel_{gunModelID}";
}
