// The clockwork: who lives, in which order they take their turn, and what a frame does.
#pragma once
#include "runtime/dice.h"
#include "runtime/input.h"
#include "runtime/members.h"
#include "runtime/nearby.h"
#include "runtime/records.h"
#include "runtime/room.h"
#include "runtime/shapes.h"
#include "runtime/species.h"

#include <memory>

struct Cue {  // what the loudspeaker is asked for
    enum What { effect, music, silence } what;
    const char* name = "";
};

class Contacts;

class World {
public:
    World(Game&, std::uint64_t seed);
    ~World();

    // --- objects
    Instance& create(const Kind&, double x, double y);
    void destroy(Instance&);
    void change(Instance&, const Kind& into);                 // in place: every field stays
    Instance* find(Id id) const { return records.find(id); }  // nullptr once it is gone
    Members all(const Kind& kind) const { return Members(list(kind)); }
    int count(const Kind& kind) const { return list(kind).living; }
    Instance* first(const Kind&) const;
    Id youngest(const Kind& kind) const { return list(kind).youngest(); }  // also if it died in this frame
    static bool is(const Instance& it, const Kind& kind) { return it.species->is(kind); }
    void tell(Event Species::*event);  // everybody who answers it
    void destroy_all(const Kind& kind) {
        for (Instance& it : all(kind)) destroy(it);
    }

    // --- alarms, counted in frames
    void set(Instance&, int alarm, double frames);
    void set_at_least(Instance&, int alarm, double frames);
    void stop(Instance&, int alarm);
    bool running(const Instance& it, int alarm) const { return it.due[alarm] != Alarms::off; }
    double left(const Instance& it, int alarm) const { return it.due[alarm] - frame; }  // off: infinite
    double overdue() const { return frame - ringing.due; }  // in an alarm: the fraction by which it is late
    void copy_alarm(const Instance& from, Instance& to, int alarm);

    // --- motion
    void head_for(Instance&, double x, double y, double speed);  // flies on beyond the point
    void follow(Instance&, const Route&, double speed, AtEnd = AtEnd::stop, bool from_here = false);
    void leave_path(Instance& it) { it.route = nullptr; }
    void put_at(Instance&, double progress);  // on its path, at once
    void step_around(Instance&, Point to, double speed, const Kind& obstacles);
    void bounce(Instance&, const Kind& walls);  // off the walls it has run into
    void play(Instance&, const Timeline&, double speed = 1);

    // --- neighbours
    Instance* nearest(const Kind&, Point) const;                           // by centre
    bool any_within(const Kind&, const Instance& of, double reach) const;  // gap between boxes below reach
    bool free_at(const Instance&, Point, const Kind& obstacles) const;
    // for (Instance& flonk : g.around(Normal, {tower.x, tower.y}, tower.range)), in order of creation
    Nearby around(const Kind&, Point centre, double radius) const;     // whose centre lies in the circle
    Nearby in_circle(const Kind&, Point centre, double radius) const;  // whose shape the circle meets
    // The first of those that passes the test.
    template <class Test>
    Instance* first_in_circle(const Kind& kind, Point centre, double radius, Test test) const {
        const Crowd& crowd = crowd_of(kind);
        Instance* first = nullptr;
        crowd.any(list(kind), centre, radius + crowd.widest, [&](Instance& it) {
            if ((!first || it.id < first->id) && circle_meets(centre, radius, it) && test(it)) first = &it;
            return false;
        });
        return first;
    }
    // For quick scans, in any order: those of `around`; those of `in_circle` and some more.
    Nearby somehow_around(const Kind&, Point centre, double radius) const;
    Nearby near_circle(const Kind&, Point centre, double radius) const;

    // --- the room and its clock
    double frame = 0;
    double room_speed = 30;  // frames a second
    const Room* room = nullptr;
    double width() const { return room ? room->width : 1024; }
    double height() const { return room ? room->height : 576; }
    void go_to(const Room& next) { next_room = &next; }  // when the frame ends
    // From the next frame on no time passes, and only this kind answers the player's hands.
    const Kind* menu = nullptr;
    void run_frame();
    void run_frames(int frames) {
        while (frames-- > 0) run_frame();
    }
    void draw(Canvas&) const;
    void end_game();

    // --- hands and ears
    Point pointer{-1000, -1000};
    Point field_pointer{464, 240};  // where it last was with nothing covering the room: what towers aim at
    void send(const Input& input) { inputs.push_back(input); }
    // For whoever goes at a press: its second half, if it is a double press, is not for what lay beneath.
    void ignore_double_press() { last_press.is_over = true; }
    void play(const char* effect);
    void play_music(const char* tune) { cues.push_back({Cue::music, tune}); }
    void stop_sounds() { cues.push_back({Cue::silence}); }
    std::vector<Cue> cues;  // whoever plays them empties the list

    Dice dice;

    // In a contact: the PP that `self` had before the two met in this frame. A shot's own effect on a flonk
    // goes by it, since the flonk has already taken its hit.
    double PP_before = 0;

private:
    template <class Turn>
    void everyone(Turn turn) {
        for (Instance& it : Members(everybody)) turn(it);
    }
    const Species& species_of(const Kind&);
    MemberList& list(const Kind& kind) const {
        return kind.number < members.size() && members[kind.number] ? *members[kind.number] : new_list(kind);
    }
    MemberList& new_list(const Kind&) const;
    Crowd& crowd_of(const Kind&) const;
    void run_destroy(Instance&);

    bool has_come(double moment) const;
    void set_moment(Instance&, int alarm, double due);
    void ring(Instance&);
    void take_input();
    void deliver(const Input&, Id youngest);
    bool hears(const Instance& it) const { return !awake || is(it, *awake); }
    Members audience(Id youngest) const { return Members(awake ? list(*awake) : everybody, youngest); }
    void press_at(Point, Id youngest);
    const Instance* cover_at(Point, Id youngest) const;
    void hover(Id youngest);
    void run_timeline(Instance&);
    void move(Instance&);
    void follow_path(Instance&);
    void turn_at_end(Instance&);
    void move_everyone();
    void meet_edges();
    void judge(Instance& self, Instance& other);
    void meet_each_other();
    void tidy();
    void change_room();
    void pass_time();
    const Kind* awake = nullptr;  // the menu of this frame

    struct {
        Point at;
        double when = -double_press;
        bool is_over = false;  // what it has met is gone
    } last_press;
    double seconds = 0;  // of the player's time, which also passes in a menu
    bool is_second_half(Point) const;

    Game& game;
    Records records;

    std::vector<std::unique_ptr<Species>> species;  // by kind number, as the next two
    mutable std::vector<std::unique_ptr<MemberList>> members;
    mutable std::vector<std::unique_ptr<Crowd>> crowds;
    MemberList everybody;
    MemberList players;  // whoever has been given a timeline
    std::array<MemberList, Species::rolls> rolls;
    std::vector<Id> dead;             // in this frame
    std::vector<char> vacated;        // by record, while they are buried
    std::vector<MemberList*> bereft;  // lists in which they stood

    mutable Nearby::Pool answers;
    std::uint64_t places = 0;  // counts how often things have moved
    bool in_frame = false;
    std::vector<Instance*> leaving;  // at the end of their path or outside the room
    std::unique_ptr<Contacts> contacts;
    std::vector<Input> inputs;
    const Room* next_room = nullptr;
    struct {  // the alarm being served
        Id of = nobody;
        int alarm = 0;
        double due = 0;
    } ringing;
};
