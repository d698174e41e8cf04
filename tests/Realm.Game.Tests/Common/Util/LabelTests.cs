/*
 * Tests what the game does to labels: colours that change by themselves, titles in the colours of
 * their table row and icons set into a text, and also the winding of the unit square that
 * UtilsHelper builds. The tests on labels share one label, which the constructor makes anew for
 * each of them. Flashing is driven by frames through the shared LabelColorAutoChangeUtils, so that
 * test has to empty it at the end.
 */
using Realm.Engine.Models;
using Realm.Game.Common.Motion;

namespace Realm.Game.Tests.Common.Util;

public sealed class LabelTests
{
    readonly UILabel label;

    public LabelTests()
    {
        GameData.Reset();
        label = new SceneObject("label").Add(new UILabel { text = "Ann", color = Color32.Rgb(0x123456) });
    }

    /// <summary>
    /// Counts on thirty frames to a second.
    /// </summary>
    static void Seconds(int count)
    {
        for (int i = 0; i < count * 30; i++)
            Platform.Frame();
    }

    [Fact]
    public void A_flashing_label_gets_its_own_colour_back()
    {
        var flashing = LabelColorAutoChangeUtils.Instance;
        var other = new SceneObject("other").Add(new UILabel { text = "Bob", color = Color32.Black });
        MeVo.instance.Name = "Ann";
        flashing.Add(label);
        // Registered under the number 7, by which Update below finds it.
        flashing.Add(other, 7, nameColorChange: true);
        Seconds(1);
        var first = label.color;
        Assert.Equal(new Color32(0, 209, 36), first);
        // Adding it again must neither restart the cycle nor take the present flashing colour for
        // the label's own. Six seconds later it is at the same point of the cycle.
        flashing.Add(label);            // again, in the middle of it
        Seconds(6);
        Assert.Equal(first, label.color);

        flashing.DataUpdated(this, 40000);
        Assert.Equal(Color32.Black, other.color);
        // Switched on later, the second label still shows the same colour as the first: both
        // follow a common clock.
        flashing.Update(7, true);
        Seconds(1);
        Assert.Equal(label.color, other.color);
        flashing.Update(7, false);
        flashing.Remove(label);
        // Two more seconds show that nothing paints the labels again after they were given back
        // their colours.
        Seconds(2);
        Assert.Equal((Color32.Rgb(0x123456), Color32.Black), (label.color, other.color));
        // The instance outlives the test and would go on holding these labels.
        flashing.Clear();
    }

    [Fact]
    public void A_title_is_written_in_its_colours()
    {
        // The colour of the text comes as a list of numbers, that of the border as a string which
        // has to be parsed.
        StringUtils.SetTitleName(label, new SysTitleVo { name = "Hero", color = [255, 0, 10], border_color = "[1,2,3]" });
        Assert.Equal(("Hero", new Color32(255, 0, 10), new Color32(1, 2, 3)), (label.text, label.color, label.effectColor));
        // Without a colour of its own, a title leaves the label as the title before it did.
        StringUtils.SetTitleName(label, new SysTitleVo { name = "Plain", color = [], border_color = "" });
        Assert.Equal(new Color32(255, 0, 10), label.color);
    }

    [Fact]
    public void Icons_stand_at_the_placeholders_of_a_text()
    {
        GameData.Add(5, new SysItemVo { id = 5, icon = 1005 });
        (label.fontSize, label.fit, label.width) = (20, LabelFit.Cut, 1000);
        label.text = "[ff0000]龙[-]ab xxxxxxx\ncd yyyyyyy";
        // Three ids meet two places in the text, so only two icons are made.
        StringUtils.setStringInsertImage(label, [5, 5, 5], 30);
        var icons = label.Owner.Children;
        Assert.Equal(2, icons.Count);
        // The first line has one character of full width more than the second, so its icon stands
        // one font size further right, 60 against 40; the colour tags take no room. The lines are
        // 20 apart, from 10 to -10.
        Assert.Equal([new(60, 10, 0), new(40, -10, 0)], icons.Select(icon => icon.LocalPosition));
        Assert.All(icons, icon => Assert.Equal("1005", icon.Get<UISprite>()!.spriteName));

        // Without ids the icons are hidden but stay below the label.
        StringUtils.setStringInsertImage(label, null, 30);
        Assert.All(icons, icon => Assert.False(icon.Active));
    }

    [Fact]
    public void The_unit_square_lies_on_the_ground_and_faces_up()
    {
        // Only the first triangle is examined: its three indices pick the corners, and the order
        // of these decides which way it faces.
        var part = Assert.Single(UtilsHelper.CreateUnitMeshGo().Get<ModelRenderer>()!.Model!.Parts).Mesh;
        var corners = part.Triangles.Take(3).Select(index => part.Positions[index]).ToArray();
        // Clockwise as seen from above, in a left-handed space.
        Assert.True(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Y > 0);
    }
}
