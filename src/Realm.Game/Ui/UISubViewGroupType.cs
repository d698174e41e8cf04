namespace Realm.Game.Ui;

/// <summary>A page of a window, or a group of windows that exclude each other.</summary>
public enum UISubViewGroupType { None, One, Two, Three, four, five, six, seven, eight, nine, ten }

/// <summary>A page with the toggle that shows it.</summary>
public readonly record struct SubViewVO(UIToggle? tog, SimpleView view, UISubViewGroupType type);
