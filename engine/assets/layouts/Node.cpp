/*
 * Turns the XML of a layout into a tree of nodes in which parameters, repeats and reused layouts
 * are already written out. ReadLayout starts one Reader, and every Use starts another for the file
 * it names; the readers are chained through their users and share one count of objects. Within a
 * file, the parameters are settled first, because reading attributes substitutes them, and then
 * ReadObject and ReadChild descend by calling each other. Errors are thrown where they are found
 * and end at the nearest Try, which bounds what is left out: an attribute, a child or the whole
 * root.
 */
#include "engine/assets/layouts/Node.h"
#include "engine/assets/XmlFile.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include <algorithm>
#include <map>
#include <utility>

namespace Engine::Layouts {

namespace {

constexpr std::string_view ParameterPrefix = "param.";
// Limits the product of nested repeats, not each repeat by itself.
constexpr int MostRepeats = 1000;
// A few short layouts that use one another could make millions of objects.
constexpr int MostUsesInOneAnother = 16, MostObjects = 10'000;

using Parameters = std::map<std::string, std::string>;

// Without a dot rfind gives npos, and adding 1 wraps to 0, so the whole name is returned.
// 'Screen.Title' gives 'Title'.
std::string_view LastWord(std::string_view name) { return name.substr(name.rfind('.') + 1); }

// Classes begin with a capital, fields do not.
bool NamesField(std::string_view element) {
    auto word = LastWord(element);
    return word.empty() || word[0] < 'A' || word[0] > 'Z';
}

// Replaces $name and ${name}; $$ is a dollar sign, and so is one that no name follows.
std::string Substitute(std::string_view text, const Parameters& parameters) {
    std::string result;
    // Text is consumed from the front and inserted values go straight to the result, so a dollar
    // sign inside a parameter's value is not expanded again.
    for (size_t dollar; (dollar = text.find('$')) != text.npos;) {
        result += text.substr(0, dollar);
        text.remove_prefix(dollar + 1);
        bool braced = text.starts_with('{') && text.contains('}');
        // Counts the braces too: '{title-field}' is 13 long and its name 11. Without braces a name
        // is letters only, so '$row2' means the parameter 'row' followed by a 2.
        size_t length = braced ? text.find('}') + 1 : 0;
        while (!braced && length < text.size() && std::isalpha(uint8_t(text[length]))) ++length;
        if (length == 0) {
            result += '$';
            if (text.starts_with('$')) text.remove_prefix(1);
            continue;
        }
        auto name = braced ? text.substr(1, length - 2) : text.substr(0, length);
        auto found = parameters.find(PlainName(name));
        if (found == parameters.end()) throw Error(Format("there is no parameter '{}'", name));
        result += found->second;
        text.remove_prefix(length);
    }
    return result + std::string(text);
}

// Searches at every depth and also below a match, but does not consider the parent itself. The
// pointers lead into the children lists and hold until those lists change.
void CollectNamed(Node& parent, std::string_view name, std::vector<Node*>& found) {
    for (auto& child : parent.children) {
        if (child.Name() == name) found.push_back(&child);
        CollectNamed(child, name, found);
    }
}

// Each step of the path may lie at any depth below the previous one, but must match exactly one
// node there. The root cannot be found by its own name.
Node& FindNode(Node& root, const std::string& path) {
    Node* node = &root;
    for (auto& name : Split(path, '/')) {
        std::vector<Node*> found;
        CollectNamed(*node, name, found);
        if (found.size() != 1)
            throw Error(Format("the reused layout has {} object '{}'", found.empty() ? "no" : "more than one", path));
        node = found[0];
    }
    return *node;
}

// Takes the slot out, and puts the children in its place. False when there is none.
bool FillSlot(Node& node, std::vector<Node>& children) {
    // Direct children are tried before deeper ones, and the search stops at the first slot, since
    // the children can be moved just once. With Title, slot, Last and a child Badge the result is
    // Title, Badge, Last. A slot among the new children survives for the next use outward.
    auto slot = std::ranges::find(node.children, true, &Node::isSlot);
    if (slot == node.children.end())
        return std::ranges::any_of(node.children, [&](Node& child) { return FillSlot(child, children); });
    node.children.insert(node.children.erase(slot), std::move_iterator(children.begin()),
                         std::move_iterator(children.end()));
    return true;
}

// Reads one file, for one use of it.
class Reader {
public:
    Reader(const Source& source, Scope& scope, const Reader* user)
        : _file(source.file, source.text),
          _scope(scope),
          _user(user),
          _depth(user ? user->_depth + 1 : 0),
          _objects(user ? user->_objects : std::make_shared<int>()),
          _copies(user ? user->_copies : 1) {}

    // Takes the arguments that are parameters of this layout out of the list.
    std::optional<Node> Read(std::vector<Setting>& arguments) {
        // A root that fails gives no node, while an error in one of its children is caught further
        // down and costs only that child.
        auto root = _file.Root();
        if (!root) {
            _scope.Report({_file.Name(), _file.SyntaxErrorLine()}, _file.SyntaxError());
            return {};
        }
        if (root.next_sibling()) _scope.Report(PlaceOf(root.next_sibling()), "a layout has only one root");
        TakeParameters(root, arguments);
        std::optional<Node> node;
        _scope.Try(PlaceOf(root), [&] { node = ReadObject(root); });
        return node;
    }

private:
    Place PlaceOf(auto part) const { return {_file.Name(), _file.Line(part)}; }

    void TakeParameters(pugi::xml_node root, std::vector<Setting>& arguments) {
        for (auto attribute : root.attributes()) {
            std::string_view name = attribute.name();
            if (name.starts_with(ParameterPrefix)) _parameters[PlainName(LastWord(name))] = attribute.value();
        }
        // What is no parameter stays in the list, and ReadUse applies it to the root of the reused
        // layout.
        std::erase_if(arguments, [&](const Setting& argument) {
            auto parameter = _parameters.find(PlainName(argument.name));
            if (parameter != _parameters.end()) parameter->second = argument.value;
            return parameter != _parameters.end();
        });
    }

    std::vector<Setting> Attributes(pugi::xml_node element) {
        std::vector<Setting> settings;
        for (auto attribute : element.attributes()) {
            std::string name = attribute.name(), written = attribute.value();
            if (element == _file.Root() ? name.starts_with(ParameterPrefix) : name == "repeat") continue;
            _scope.Try(PlaceOf(attribute), [&] {
                // The lookup by name returns the first attribute of that name, so the first is
                // kept and a later one is reported.
                if (element.attribute(attribute.name()) != attribute) throw Error(Format("'{}' is given twice", name));
                auto value = Substitute(written, _parameters);
                // An empty parameter leaves its attribute out.
                if (!value.empty() || written.empty()) settings.push_back({name, value, PlaceOf(attribute)});
            });
        }
        return settings;
    }

    static std::string TakeRequired(std::vector<Setting>& settings, std::string_view name) {
        auto found = std::ranges::find(settings, name, &Setting::name);
        if (found == settings.end()) throw Error(Format("the attribute '{}' is missing", name));
        auto value = found->value;
        settings.erase(found);
        return value;
    }

    static void Apply(Node& node, std::vector<Setting> attributes, bool onUse = false) {
        for (auto& attribute : attributes) {
            if (attribute.name == "name") {
                node.name = attribute.value;
            } else if (attribute.name == "with") {
                for (auto& word : SplitWords(attribute.value)) node.classes.push_back({word, attribute.place});
            } else if (attribute.name == "field") {
                for (auto& word : SplitWords(attribute.value)) node.bindings.push_back({word, attribute.place, onUse});
            } else {
                node.settings.push_back(std::move(attribute));
            }
        }
    }

    Node ReadObject(pugi::xml_node element) {
        std::string_view tag = element.name();
        // Counted before the kind of element is known, so a Use counts in addition to the root of
        // its layout, and slots count as well.
        if (++*_objects > MostObjects) throw Error(Format("a layout makes at most {} objects", MostObjects));
        if (tag == "Use") return ReadUse(element);
        if (tag == "Set") throw Error("<Set> belongs directly inside a <Use>");
        Node node{.place = PlaceOf(element), .isSlot = tag == "Slot"};
        // Goes in before the classes of 'with', as Node::Name falls back on the first: a Label
        // with an Image is named 'Label'.
        if (tag != "Object" && !node.isSlot) node.classes.push_back({std::string(tag), node.place});
        Apply(node, Attributes(element));
        for (auto child : element.children()) ReadChild(child, node.settings, node.children);
        return node;
    }

    Node ReadUse(pugi::xml_node element) {
        auto attributes = Attributes(element);
        auto address = TakeRequired(attributes, "layout");
        auto& source = _scope.FindLayout(address);
        // Walks the readers still at work, this one included. Using one layout twice side by side
        // is therefore no circle.
        for (auto* reader = static_cast<const Reader*>(this); reader; reader = reader->_user)
            if (reader->_file.Name() == source.file) throw Error(Format("the layout '{}' uses itself", address));
        if (_depth == MostUsesInOneAnother) throw Error("too many layouts use one another");
        auto node = Reader(source, _scope, this).Read(attributes);
        if (!node) throw Error(Format("the layout '{}' cannot be read", address));

        // Only a use that is the root has no other holder for its fields than its own components.
        bool isRoot = element == _file.Root();
        auto field = std::ranges::find(attributes, "field", &Setting::name);
        auto fields = field == attributes.end() || isRoot ? std::vector<std::string>() : SplitWords(field->value);
        // Otherwise the node would keep the name from inside its layout: the root of a Row bound
        // to Back would be called 'Back'. A use with the fields 'Rows Back' is named 'Rows',
        // unless it states a name.
        node->name = fields.empty() ? LastWord(address) : LastWord(fields[0]);
        Apply(*node, std::move(attributes), !isRoot);

        // Kept apart until every Set has been read, so a Set finds objects of the reused layout
        // and not those this use brings.
        std::vector<Node> children;
        for (auto child : element.children()) {
            if (child.name() == std::string_view("Set"))
                _scope.Try(PlaceOf(child), [&] { ReadSet(child, *node); });
            else
                ReadChild(child, node->settings, children);
        }
        if (!FillSlot(*node, children)) std::ranges::move(children, std::back_inserter(node->children));
        return std::move(*node);
    }

    void ReadSet(pugi::xml_node element, Node& used) {
        auto attributes = Attributes(element);
        auto& node = FindNode(used, TakeRequired(attributes, "object"));
        // Fixes the name before a new field can change it: a node named after its class Label
        // would turn into 'Hint' when the Set binds it to Hint, and later paths would miss it.
        node.name = node.Name();
        Apply(node, std::move(attributes));
        for (auto child : element.children()) ReadChild(child, node.settings, node.children);
    }

    void ReadChild(pugi::xml_node child, std::vector<Setting>& settings, std::vector<Node>& objects) {
        _scope.Try(PlaceOf(child), [&] {
            // Must come first: a piece of text has an empty name, which NamesField takes for a
            // field.
            if (child.type() != pugi::node_element) throw Error("text belongs in an attribute");
            if (NamesField(child.name())) return settings.push_back(ReadRecord(child));
            if (!child.attribute("repeat")) return objects.push_back(ReadObject(child));
            ReadRepeated(child, objects);
        });
    }

    void ReadRepeated(pugi::xml_node element, std::vector<Node>& objects) {
        // Substituted before this repeat sets its own index, so the count may depend on the repeat
        // around it.
        auto count = ParseInt(Substitute(element.attribute("repeat").value(), _parameters));
        // Rounds down: inside 300 copies at most 3 are allowed, 900 in all. A count of 0 makes
        // _copies 0, but then no element is read that could divide by it.
        int most = MostRepeats / _copies;
        if (!count || *count < 0 || *count > most) throw Error(Format("'repeat' takes 0 to {}", most));
        // Restored after the loop, so an inner repeat hides the outer index and number just while
        // it runs.
        auto outer = _parameters;
        int outerCopies = std::exchange(_copies, _copies * *count);
        for (int index = 0; index < *count; ++index) {
            _parameters["index"] = std::to_string(index);
            _parameters["number"] = std::to_string(index + 1);
            _scope.Try(PlaceOf(element), [&] { objects.push_back(ReadObject(element)); });
        }
        _parameters = outer;
        _copies = outerCopies;
    }

    // Attributes come first among the members, then nested elements, each a record of its own.
    // Stray text drops the outermost record, a bad attribute only itself.
    Setting ReadRecord(pugi::xml_node element) {
        Setting record{element.name(), "", PlaceOf(element), true, Attributes(element)};
        for (auto child : element.children()) {
            if (child.type() != pugi::node_element) throw Error("text belongs in an attribute");
            record.members.push_back(ReadRecord(child));
        }
        return record;
    }

    XmlFile _file;
    Scope& _scope;
    const Reader* _user;
    int _depth;
    // How many objects have been read so far, with all that the layout uses.
    std::shared_ptr<int> _objects;
    // How often the repeats around it make the element that is being read.
    int _copies;
    // Each reader has its own, so a reused layout sees neither the parameters nor the index of its
    // user unless they are passed as arguments.
    Parameters _parameters;
};

} // namespace

std::string Node::Name() const {
    if (!name.empty()) return name;
    if (!bindings.empty()) return std::string(LastWord(bindings[0].name));
    return classes.empty() ? "Object" : std::string(LastWord(classes[0].name));
}

std::optional<Node> ReadLayout(const Source& source, Scope& scope) {
    std::vector<Setting> noArguments;
    return Reader(source, scope, nullptr).Read(noArguments);
}

} // namespace Engine::Layouts
