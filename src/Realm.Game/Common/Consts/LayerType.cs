/*
 * Holds layer names as text, each spelled like its identifier; renaming a constant alone leaves
 * its text unchanged.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Names of the layers that cameras draw.</summary>
public static class LayerType
{
    public const string Default = "Default";
    public const string Mode = "Mode";
    public const string TopUI = "TopUI";
    public const string Viewport = "Viewport";
    public const string NotRender = "NotRender";
    public const string UI = "UI";
}
