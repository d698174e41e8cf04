/*
 * Draws for each area the guilds that FamilyWarModel's zones place in it. WarAreas.Fill makes the
 * AreaItems, each finds its zone by id and sends the guild names through AllPlaces to PlaceItems,
 * where null is a place without a guild.
 */
using System.Globalization;

namespace Realm.Game.Modules.Guild.War;

/// <summary>Which guilds fight in which area.</summary>
public sealed class FamilyWarGuildAreaInfoView : BaseView<FamilyWarGuildAreaInfoView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("list/sv_")]       UIScrollView sv_;
    [Child("list/sv_/grid_")] UIGrid grid_;

    public override void RegisterUpdateHandler() => Listen(FamilyWarModel.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        FamilyWarControl.Instance.Request_55_1();
        ShowAward(true);
    }

    /// <summary>The areas change with the ranking only.</summary>
    public override void DataUpdated(object sender, int code)
    {
        if (code == FamilyWarModel.Update_55_10) ShowAward(false);
    }

    void ShowAward(bool restSV)
    {
        // Only the opening scrolls back to the top; a later update leaves the player where he was
        // reading.
        if (restSV) sv_.ResetPosition();
        WarAreas.Fill<AreaItem>(grid_);
    }

    sealed class AreaItem : WarArea<PlaceItem, string?>
    {
        /// <summary>
        /// The lookup gives null when no zone has this id, and AllPlaces is handed that null.
        /// </summary>
        protected override IEnumerable<string?> Lines => WarAreas.AllPlaces(FamilyWarModel.Instance.GetAreaInfo().Find(zone => zone.warZoneId == data)?.guildList);
    }

    sealed class PlaceItem : UIEntry<string?>
    {
        [Child("lab")]  UILabel lab;
        [Child("flag")] UISprite flag;

        protected override void Show()
        {
            flag.Owner.Active = data != null;
            lab.text = data == null ? Word("FamilyWarGuildAreaInfoView_100") : WarAreas.Named(data);
            // An icon text that is not a number falls back to flag 0.
            if (data != null) GuildMode.SetFlag(flag, uint.TryParse(GuildMode.GetGuildNameIcon(data).icon, CultureInfo.InvariantCulture, out uint number) ? number : 0);
        }
    }
}
