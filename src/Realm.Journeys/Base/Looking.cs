namespace Realm.Journeys;

/// <summary>Finds things in a window by what a player sees of them. Lists are scrolled through until it shows.</summary>
public static class Looking
{
    extension(UIHand hand)
    {
        /// <summary>The label with these words; one that says just them comes before one that says more.</summary>
        public UIHand Label(string words) =>
            Search(hand, $"\"{words}\"", () => Labels(hand, words).MinBy(label => label.plainText.Length)?.Owner);

        /// <summary>What takes a tap on these words: a button, a tab, a row.</summary>
        public UIHand Button(string words) => Search(hand, $"button \"{words}\"", () => Labels(hand, words)
            .OrderBy(label => label.plainText.Length).Select(label => label.Owner.GetAbove<UICollider>()?.Owner).FirstOrDefault(node => node != null));

        /// <summary>The entry of a list that shows these words.</summary>
        public UIHand Row(string words) => Search(hand, $"row with \"{words}\"", () => Labels(hand, words)
            .OrderBy(label => label.plainText.Length).Select(label => RowOf(label.Owner)).FirstOrDefault(node => node != null));

        /// <summary>The entry of a list that this is a part of.</summary>
        public UIHand Row() => new(RowOf(hand.Window.Parent) ?? throw new JourneyException($"{hand.Window} stands in no list"));

        /// <summary>The first cell with these goods.</summary>
        public UIHand Goods(uint goodsId) => Search(hand, $"cell with goods {goodsId}", () => hand.Window.AllBelow<ItemContainer>()
            .Where(cell => cell.GoodsId == goodsId).MinBy(cell => (-cell.Owner.Position.Y, cell.Owner.Position.X))?.Owner);

        /// <summary>What is shown under this name, however deep it lies.</summary>
        public UIHand Named(string name) => Search(hand, $"\"{name}\"", () => Below(hand.Window, name));

        /// <summary>Whether something of this name is shown now; nothing is scrolled.</summary>
        public bool ShowsNamed(string name) => Below(hand.Window, name) != null;

        /// <summary>Whether these words are shown now; nothing is scrolled.</summary>
        public bool Says(string words) => Labels(hand, words).Any();

        /// <summary>All that can be read in it now.</summary>
        public string Reading() => $"[{string.Join(" | ", Labels(hand, "").Select(label => label.plainText).Where(text => text != "").Distinct())}]";
    }

    static IEnumerable<UILabel> Labels(UIHand hand, string words) => hand.Window.AllBelow<UILabel>().Where(label =>
        label is { IsActiveAndEnabled: true, alpha: > 0 } && label.plainText.Contains(words, StringComparison.OrdinalIgnoreCase)
        && UIPanel.Find(label.Owner) is { IsShown: true });

    static SceneObject? RowOf(SceneObject? node)
    {
        while (node?.Parent is { } list && list.Get<UIGrid>() == null && list.Get<UITable>() == null) node = list;
        return node?.Parent == null ? null : node;
    }

    static SceneObject? Below(SceneObject node, string name) => node.Find(name) is { ActiveInTree: true } found ? found
        : node.Children.Where(child => child.Active).Select(child => Below(child, name)).FirstOrDefault(below => below != null);

    static UIHand Search(UIHand hand, string what, Func<SceneObject?> find)
    {
        if (UIHand.Look(find) is { } shown) return InView(shown);
        // Only the entries in view exist.
        foreach (var list in hand.Window.AllBelow<UIList>())
            for (int index = 0; index < list.Count; index++)
            {
                if (list.Entry(index) != null) continue;
                list.ScrollTo(index, instant: true);
                UIHand.Frame();
                if (find() is { } found) return InView(found);
            }
        throw new JourneyException($"{hand.Window} shows no {what}; it says {hand.Reading()}");
    }

    static UIHand InView(SceneObject node)
    {
        UIHand.BringIntoView(node);
        return new(node);
    }
}
