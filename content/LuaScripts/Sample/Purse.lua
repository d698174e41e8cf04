-- A window made of nothing but a script and a layout. The game never loads it: `realm show BaseLuaView` does.

local MyXLua, RoleMode = class 'MyXLua', class 'RoleMode'

local NAME, GLOW = 'SamplePurse', '10019'
local MIDDLE_LAYER, GROWS_AND_FADES, USUAL_PRIORITY = 3, 3, class('Priority').UIObj
local GOODS = { { 1002, 20 }, { 1004, 12 }, { 1021, 1 }, { 2002, 45 }, { 2005, 7 }, { 2006, 5 }, { 3013, 2 }, { 3023, 3 } }

local goldLabel, mode, listener

local function showGold()
    goldLabel.text = class('CommonPart').Amount(class('MeVo').instance.gold)
end

local rows = {}

function rows.updateData(row, goods)
    row.item:Show(goods[1], goods[2])
    row.label.text = row.item.MyName
end

local purse = { settings = { url = 'UI/Sample/SamplePurse.assetbundle', layerType = MIDDLE_LAYER, showTweenType = GROWS_AND_FADES } }

function purse.Init(window)
    goldLabel = window:Find('purse/gold'):Get(class 'UILabel')
    MyXLua.CreateItemContainers(window:Find('grid'):Get(class 'UIGrid'), GOODS, rows, #GOODS, 0, 1, nil, true)
    local coin = window:Find 'purse/coin'
    MyXLua.CreateUIEffect(GLOW, coin, 0, 0, class('LayerType').UI, coin:Get(class 'UISprite'), true, 1, nil, false, false, false,
        USUAL_PRIORITY)
end

function purse.RegisterUpdateHandler()
    if listener then return end
    mode = RoleMode.Instance
    listener = MyXLua.AddModelListener(mode, function(_, code)
        if code == RoleMode.UPDATE_FORTUNE then showGold() end
    end)
end

purse.HandleAfterOpenView = showGold

function purse.CancelUpdateHandler()
    if listener then MyXLua.RemoveModelListener(mode, listener) end
    mode, listener = nil, nil
end

Scripts.windows[NAME] = purse
