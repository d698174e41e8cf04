-- What every script environment begins with: the client's objects as scripts see them, and the few functions of their own.
local raw = ...
local error, setmetatable, tostring, select, concat = error, setmetatable, tostring, select, table.concat
local get, set, call, invoke, length, equal, text, each, next, collect =
    raw.get, raw.set, raw.call, raw.invoke, raw.length, raw.equal, raw.text, raw.each, raw.next, raw.collect

-- Called last of all, so that level 2 is the script's own line.
local function finish(ok, ...)
    if ok then return ... end
    local message, level = ...
    error(message, level)
end

local function newMetatable(name)
    local methods = {}
    local function got(key, ok, value, isMethod)
        if isMethod then methods[key] = value end
        if ok then return value end
        error(value, 3)
    end
    return {
        __name = name,
        __metatable = false,
        __index = function(object, key)
            local method = methods[key]
            if method then return method end
            return got(key, get(object, key))
        end,
        __newindex = function(object, key, value) return finish(set(object, key, value)) end,
        __call = function(object, ...) return finish(invoke(object, ...)) end,
        __len = function(object) return finish(length(object)) end,
        __eq = function(a, b) return finish(equal(a, b)) end,
        __tostring = function(object) return finish(text(object)) end,
        __pairs = function(object)
            local entries = finish(each(object))
            return function() return finish(next(entries)) end
        end,
        __gc = collect,
    }
end

local function newMethod(number)
    return function(...) return finish(call(number, ...)) end
end

function class(...) return finish(raw.class(...)) end
function replace(...) return finish(raw.replace(...)) end
function print(...)
    local parts = {}
    for i = 1, select('#', ...) do parts[i] = tostring((select(i, ...))) end
    return finish(raw.log(concat(parts, '\t')))
end

-- A script without an end would freeze the game. It is stopped from within: an error from outside must not cross the client's frames.
local sethook, tired, stretch = debug.sethook, raw.tired, 1000000
local function watch()
    local _, isTired = tired()
    -- From then on every step fails, or a loop around pcall would go on.
    sethook(watch, '', isTired and 1 or stretch)
    if isTired then error('the script does not come to an end, and was stopped', 2) end
end
sethook(watch, '', stretch)
for _, name in ipairs { 'create', 'wrap' } do
    local make = coroutine[name]
    coroutine[name] = function(body)
        return make(function(...)
            sethook(watch, '', stretch)
            return body(...)
        end)
    end
end

-- Files, programs and libraries of this machine are none of the scripts' business; modules come from the client.
local traceback = debug.traceback
os = { time = os.time, date = os.date, clock = os.clock, difftime = os.difftime }
debug = { traceback = traceback }
io, dofile, loadfile = nil, nil, nil
package.loaded.io, package.loaded.os, package.loaded.debug = nil, os, debug
package.loadlib, package.searchpath, package.path, package.cpath = nil, nil, '', ''
local load = raw.load
package.searchers = { package.searchers[1], function(name) return finish(load(name)) end }

return setmetatable({}, { __mode = 'v' }), traceback, newMetatable, newMethod,
    function(t, key) return t[key] end, function(t, key, value) t[key] = value end
