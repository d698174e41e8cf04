-- The first script: the game runs it once, before anything else of its own.
--
-- class 'MailControl'                          a class of the game; class('Singleton', class 'MailControl') closes a generic one
-- replace(class 'MailControl', 'Fun_12_1',     puts a function in place of a method and all its overloads; it gets the object
--     function(self, data) ... end)            and the arguments, and returns the result, then the ref and out parameters
-- replace(class 'MailControl', 'Fun_12_1')     gives the method its own body back
-- object:Method(...), object.field             members of any access; lists and dictionaries with [], # and pairs

GFun = {}

-- What features made of scripts put in here: each is a table with the functions named below.
local modes = {}        -- Clear
local windows = {}      -- by the window's name: settings, Init, HandleAfterOpenView, HandleBeforeCloseView, ...
local messages = {}     -- by the message: "150_3" = function(msg)
local commands = {}     -- by module, then by message: { { fields that are sent }, { fields that are received } }
local records = {}      -- by name: { "id:uint", "name:string" }

Scripts = { modes = modes, windows = windows, messages = messages, commands = commands, records = records }

-- Seconds between two rounds of housekeeping.
function GFun.GetLuaCollectInterval() return 1 end

function GFun.ClearAllMode()
    for _, mode in ipairs(modes) do mode.Clear() end
end

function GFun.GetProtoDescribe() return commands, records end

function GFun.HandleProptoMsg(message, msg)
    if messages[message] then messages[message](msg) end
end

local function step(name)
    return function(window, ...)
        local run = windows[window] and windows[window][name]
        if run then run(...) end
    end
end

GFun.BaseViewInit = step 'Init'
GFun.BaseViewHandleAfterOpenView = step 'HandleAfterOpenView'
GFun.BaseViewHandleBeforeCloseView = step 'HandleBeforeCloseView'
GFun.BaseViewRegisterUpdateHandler = step 'RegisterUpdateHandler'
GFun.BaseViewCancelUpdateHandler = step 'CancelUpdateHandler'
GFun.BaseLuaViewDestroy = step 'Destroy'

function GFun.BaseLuaViewGetVariables(window)
    local s = windows[window] and windows[window].settings or {}
    return s.url, s.layerType or 0, s.viewType or 0, s.isDestroy or false, s.isShowMoney or false, s.panelId or 0,
        s.showTweenType or 0, s.isCloseCantrol ~= false
end

function GetMemory() return collectgarbage 'count' end
