/*
 * Puts the drills of both sports into one list and writes the example practice plans over it.
 * Plans name their drills by id, and the ids are resolved while the module loads, so the list has
 * to come first, then the helper, then the plans. Clubs start with copies of both lists, and the
 * sports list reads the plans to see which divisions have any.
 */
import type { Drill, Plan } from '../catalogue';
import { hockeyDrills } from './hockey-drills';
import { soccerDrills } from './soccer-drills';

/**
 * Hockey and soccer share one space of ids here. An id has to be unique across both, since lookups
 * by id do not ask for the sport.
 */
export const exampleDrills = [...hockeyDrills, ...soccerDrills];

/**
 * The result follows the order of the ids, not that of the library: the first Peewee practice gets
 * `around-the-top` before `post-to-post`, although the library lists them the other way round. An
 * id that matches nothing adds nothing and raises no error, so a mistyped one just leaves the plan
 * shorter. The drills are the library's own objects, not copies.
 */
const drills = (...ids: string[]): Drill[] => ids.flatMap((id) => exampleDrills.filter(({ src_id }) => src_id === id));

/**
 * The division has to be written like the `short_name` of a division in the sports list, "u7-8"
 * for "U7/8", or that division is not marked as having practice plans. Ids must be unique, because
 * a lookup takes the first match, and `atom-1` has to stay, as the example attachments ask for it
 * and are refused without it. A warm-up may be left out, as in `novice-2`, but `setup` is required
 * and is an empty list when there is nothing to lay out.
 */
export const examplePlans: Plan[] = [
{
src_id: "novice-1", activity: "hockey", division: "novice", title: "Novice Practice 1", theme: "Finding Your Edges", time: "50 minutes", bring: "12 cones", text: "An hour of turning, stopping and falling without fear. Pucks stay in the bag until the last game, so that every eye is up and every stride is long.", warmUp: { title: "Follow the leader", summary: "Two laps behind a coach who hops, glides on one foot and drops to both knees." }, setup: drills("edge-stations"), drills: drills("crossovers-on-the-circles", "stops-and-starts", "snake-and-sprint") },
{
src_id: "novice-2", activity: "hockey", division: "novice", title: "Novice Practice 2", theme: "Making Friends With The Puck", time: "50 minutes", bring: "A puck each, 8 cones", text: "Many touches and no queues. Players learn to feel the puck on the blade while they look where they are going.",  setup: [], drills: drills("wide-dribble-slalom", "around-the-top") },
{
src_id: "atom-1", activity: "hockey", division: "atom", title: "Atom Practice 1", theme: "Pass And Move", time: "60 minutes", bring: "20 pucks, 6 cones, pinnies", text: "The pass is only half of the play: this practice is about the three strides that come after it. It goes from standing pairs to passes in full flight, and ends in a game in which every goal needs a return pass.", warmUp: { title: "Pairs around the rink", summary: "Three easy laps side by side, passing all the way. Change sides after each lap." }, setup: drills("passing-lanes"), drills: drills("give-go", "triangle-one-touch", "horseshoe") },
{
src_id: "atom-2", activity: "hockey", division: "atom", title: "Atom Practice 2", theme: "Getting Out Of Our Zone", time: "60 minutes", bring: "15 pucks, pinnies", text: "Everyone learns one place to stand without the puck, and one simple way out with it.", warmUp: { title: "Pivot box", summary: "Five minutes around the four cones, both ways." }, setup: drills("edge-stations"), drills: drills("breakout-up-the-wall", "box-plus-one") },
{
src_id: "atom-3", activity: "hockey", division: "atom", title: "Atom Practice 3", theme: "Hard To Play Against", time: "60 minutes", bring: "15 pucks, 4 cones", text: "Short battles in the corners, with plenty of rest between them.",  setup: drills("passing-lanes"), drills: drills("protect-and-escape", "three-on-three-down-low") },
{
src_id: "peewee-1", activity: "hockey", division: "peewee", title: "Peewee Practice 1", theme: "Scoring From The Slot", time: "75 minutes", bring: "30 pucks, 4 cones", text: "Quick releases for the skaters, and sharp pushes across the crease for the goalies.", warmUp: { title: "Long shots", summary: "Two laps, with an easy shot at the pads from each blue line." }, setup: drills("passing-lanes"), drills: drills("around-the-top", "post-to-post", "three-on-three-down-low") },
{
src_id: "u7-8-1", activity: "soccer", division: "u7-8", title: "U7/8 Session 1", theme: "Me And My Ball", time: "45 minutes", bring: "A ball each, 16 cones", text: "Every child has a ball from the first minute to the last. Keep the talking short and the praise loud.", warmUp: { title: "Traffic lights", summary: "Dribble on green, turn on amber, and put a foot on the ball on red." }, setup: drills("arrival-squares"), drills: drills("gates", "hop-skip-and-turn", "inside-outside-slalom") },
{
src_id: "u9-10-1", activity: "soccer", division: "u9-10", title: "U9/10 Session 1", theme: "Playing Together", time: "60 minutes", bring: "8 balls, 16 cones, pinnies", text: "Two players can beat one without a single trick. The session builds from an unopposed pattern to a game that rewards looking up and finding the free side.", warmUp: { title: "Numbered passing", summary: "In fives, pass in order from one to five while everyone keeps jogging." }, setup: drills("arrival-squares"), drills: drills("passing-diamond", "wall-pass", "four-goal-game") },
{
src_id: "u9-10-2", activity: "soccer", division: "u9-10", title: "U9/10 Session 2", theme: "A Good First Touch", time: "60 minutes", bring: "8 balls, 8 cones", text: "The first touch decides how much time there is for the second.",  setup: [], drills: drills("first-touch-away", "rondo") },
{
src_id: "u11-12-1", activity: "soccer", division: "u11-12", title: "U11/12 Session 1", theme: "Attacking Down The Wings", time: "75 minutes", bring: "10 balls, 8 cones, a full goal", text: "Get around the outside, and find someone in the box who arrives at the right moment.", warmUp: { title: "Rondo", summary: "Two groups, five minutes, two touches." }, setup: drills("back-four-shift"), drills: drills("the-overlap", "cut-back-and-finish", "show-them-wide") },
];
