namespace Realm.Engine.Ui;

/// <summary>What would be a fault elsewhere is meant for this object and all below it. Only the checks of windows read it.</summary>
public sealed class UIMeant : Component
{
    /// <summary>It may lie over or under the texts and buttons around it: a pop-up, a stamp, a badge.</summary>
    public bool overlap { get; set; }

    /// <summary>It may be cut off, shrunk or out of the screen: a preview, a running text, a panel that is slid away.</summary>
    public bool cutoff { get; set; }
}
