/*
 * Lists the hockey drills of the example library in two categories, skill videos and animated
 * drills. The entries hold what is particular to a drill, and `drillsOf` adds the sport, the
 * category and an id made from the title. Plans and event attachments refer to drills by that id,
 * so a new title needs a change there as well: "Edge Stations" is `edge-stations` in two of the
 * plans. The filter matters too, because `addManyDrills` makes its copies from the drills filed
 * under "skating" and needs at least one of them.
 */
import { drillsOf } from './drills-of';

/**
 * Points in a play lie on a ground of 120 by 90 with the goal on the right, so shots end near
 * 111,45. In "Give & Go", `them` and `us` place a defender at 58,42 and a teammate at 56,12. `run`
 * bends from 22,50 through 56,58 to 86,42, while `pass` goes straight from 22,50 to the teammate
 * and on to 86,42, where `shot` begins. Moves share their points in this way to read as one play.
 * Every arrow needs a point more than 6 from its end, and the separators must stay exactly as they
 * are: a semicolon and a space between parts, one space between points.
 */
export const hockeyDrills = [
...drillsOf('hockey', 'skill-videos', [
{
filter: "powerskating", title: "Crossovers On The Circles", text: "Skate both circles as a figure eight, so that each leg gets its turn at pushing under the body.", cues: ["Shoulders level, stick inside the circle", "Push with both skates, not only the outer one"], play: "run 58,12 86,8 102,24 86,41 70,62 86,82 102,66" },
{
filter: "powerskating", title: "Stops And Starts", text: "Sprint to each cone, stop on both edges and leave at once the other way. Always face the same boards.", cues: ["Three short steps before the first long stride", "Stop low, with the weight on the front skate"], play: "cones 46,22 20,40 76,58; run 14,16 48,16; run 48,34 16,34; run 14,52 78,52; run 78,72 14,72" },
{
filter: "puckhandling", title: "Wide Dribble Slalom", text: "The skates go straight past the cones while the puck goes around them, as far out as the arms can reach.", cues: ["Let the lower hand slide", "Cup the puck on both sides of the blade"], play: "cones 32,45 48,45 64,45 80,45; carry 14,45 32,34 48,56 64,34 80,56 92,46; shot 92,46 111,45" },
{
filter: "goaltending", title: "Post To Post", text: "Two passers move the puck across the slot. The goalie arrives square to it before the shot comes.", cues: ["Eyes first, then hands, then skates", "Stop before the shot leaves the blade"], play: "us 78,20 78,70; chase 104,38 101,45 104,54; pass 78,20 78,70; shot 78,70 111,46" },
{
filter: "teamconcepts", title: "Breakout Up The Wall", text: "The defender gathers the puck behind the net and finds the winger on the boards, who chips it to the centre.", cues: ["The winger faces the play", "The centre stays below the puck"], play: "them 62,34; us 72,10; carry 102,70 113,52 112,30 102,16; run 88,52 74,38 46,26; pass 102,16 72,10 46,26" },
]),
...drillsOf('hockey', 'animated-drills', [
{
filter: "skating", title: "Four Corner Pivots", text: "Forwards to the first cone, backwards to the second, and on around the box without losing speed.", cues: ["Open the hips towards the cone", "Keep the knees bent through each turn"], play: "cones 34,24 84,24 84,66 34,66; run 14,18 58,15 92,20 94,45 90,73 56,76 26,70 25,38" },
{
filter: "skating", title: "Snake And Sprint", text: "Tight turns around five cones, then a race back to the blue line against the next group.", cues: ["Lead each turn with the stick", "Cross over on the way out"], play: "cones 30,22 44,34 58,22 72,34 86,22; run 12,28 30,15 44,41 58,15 72,41 88,15 98,48 44,68; chase 96,78 44,78" },
{
filter: "skating", title: "Edge Stations", text: "A sheet for laying out three stations, so that nobody waits for more than ten seconds.", cues: ["Four players to a station", "Change on the whistle, every three minutes"], play: "cones 18,18 30,18 18,32 30,32 60,60 72,72 60,78 86,24; us 12,25 50,70 68,14; run 68,24 86,38 100,24 86,10" },
{
filter: "puckcontrol", title: "Protect And Escape", text: "Carry the puck into the corner with a checker on your back, turn away from the pressure and take it to the net.", cues: ["Keep your body between checker and puck", "Look over your shoulder before you turn"], play: "chase 48,28 82,24 94,24; carry 52,14 88,11 104,20 92,32 88,42; shot 88,42 111,45" },
{
filter: "passing", title: "Give & Go", text: "Pass to the player on the boards, burst past the defender and get it back in stride for a shot.", cues: ["Move as soon as the puck has left", "Show your blade as a target"], play: "them 58,42; us 56,12; run 22,50 56,58 86,42; pass 22,50 56,12 86,42; shot 86,42 111,45" },
{
filter: "passing", title: "Triangle One Touch", text: "Three players keep the puck moving around a checker, with one touch each.", cues: ["Sweep the puck, never slap it", "Call for it by name"], play: "us 52,20 52,70 88,45; chase 64,45 62,34 74,40; pass 52,20 88,45 52,70 52,20" },
{
filter: "passing", title: "Passing Lanes", text: "A sheet for splitting the zone into lanes in which pairs pass at three distances.", cues: ["Forehand for a minute, then backhand", "Count the passes that stay flat"], play: "cones 20,32 50,32 80,32 20,58 50,58 80,58; us 24,18 52,18 20,45 68,45 16,72 90,72; pass 24,18 52,18; pass 20,45 68,45; pass 16,72 90,72" },
{
filter: "shooting", title: "Around The Top", text: "Come off the boards, circle the cone and shoot without stopping your feet.", cues: ["Pick the spot before you look down", "Follow the shot to the net"], play: "cones 68,22; them 104,45; carry 102,14 72,10 58,26 74,42; shot 74,42 111,43" },
{
filter: "flowdrills", title: "Horseshoe", text: "One line curls high around the cones and takes a pass from the other. Whoever passed leaves next.", cues: ["Turn towards the passer", "Time the pass to the stick, not the skates"], play: "cones 48,32 48,58; us 102,74 106,68; run 102,16 58,18 36,42 60,64; pass 102,74 60,64; shot 60,64 111,46" },
{
filter: "positioning", title: "Box Plus One", text: "Four defenders hold the corners of the house while the fifth goes to the puck.", cues: ["Sticks in the passing lanes", "Only one player leaves the box"], play: "us 74,34 74,56 96,36 96,56; them 50,22 50,68 92,12; run 84,45 86,30 90,19; pass 50,68 50,22 92,12" },
{
filter: "games", title: "Three On Three Down Low", text: "A short game below the blue line. After a steal, the team has to reach the coach before it may attack.", cues: ["Shifts of forty seconds", "Get open where the carrier can see you"], play: "us 48,45 92,16; them 78,30 82,58 98,34; run 64,70 84,72 96,58; pass 48,45 92,16 96,58; shot 96,58 111,46" },
]),
];
