/*
 * Collects the example library's soccer drills into one flat list, written as plain data. Each
 * call to drillsOf takes the sport and the category once for a whole group, and the spread joins
 * both groups in the order written. An entry therefore states just its filter, title, text, cues
 * and play, although mediaRecord also reads an activity, a category and a src_id from a drill.
 * Texts and cues are plain text: mediaRecord escapes them when it builds the description, so
 * markup typed here would show up as characters.
 */
import { drillsOf } from './drills-of';

/**
 * A play is a row of steps split by semicolons. Each step is a word and then points, written as
 * x,y with spaces between them. Nothing here ties the steps together, so points where one movement
 * takes over from another have to be repeated by hand. In First Touch Away the pass ends at 46,40,
 * where the carry starts, and the carry ends at 84,34, where the shot starts. In The Overlap the
 * second run ends at 98,48, as the cross and the start of the shot do. Whoever moves one such
 * point must move its twins, or the ball jumps.
 */
export const soccerDrills = [
...drillsOf('soccer', 'skill-videos', [
{
filter: "physical-literacy", title: "Hop Skip And Turn", text: "Hop through the first cones, skip through the next and turn at the last one to sprint home.", cues: ["Land softly on bent knees", "Swing the arms"], play: "cones 28,32 40,32 52,32 64,32 76,32; run 14,32 28,24 40,40 52,24 64,40 78,24 84,46 60,62 16,62" },
{
filter: "technical-skills", title: "First Touch Away", text: "Receive with the far foot and push the ball away from the defender, all in one touch.", cues: ["Check your shoulder while the ball travels", "Open your body to the field"], play: "us 18,62; chase 66,58 56,50; pass 18,62 46,40; carry 46,40 62,28 84,34; shot 84,34 115,47" },
{
filter: "goalkeeping", title: "Narrowing The Angle", text: "The keeper comes off the line as the attacker closes in, and is set when the shot is struck.", cues: ["Move while the ball is away from the foot", "Stay big for as long as you can"], play: "chase 109,45 100,39; carry 40,16 64,20 84,30; shot 84,30 101,40" },
{
filter: "tactical-skills", title: "The Overlap", text: "The winger draws the defender inside, and the full-back runs around the outside to cross.", cues: ["Shout as you go past", "Play the ball into the run"], play: "them 68,26; us 50,26; run 22,22 54,10 94,12; run 62,60 82,56 98,48; pass 50,26 94,12 98,48; shot 98,48 115,44" },
]),
...drillsOf('soccer', 'animated-drills', [
{
filter: "warmups", title: "Gates", text: "Everyone has a ball and dribbles through as many gates as they can in a minute.", cues: ["Small touches", "Look for the gate that is free"], play: "cones 30,20 30,32 54,60 54,72 76,22 76,34; carry 12,32 30,26 42,46 54,66 68,54 70,34 88,24" },
{
filter: "warmups", title: "Rondo", text: "Four players keep the ball from one in the middle. Whoever loses it goes in.", cues: ["Stand so that you see everyone", "Two touches at most"], play: "cones 30,20 80,20 80,70 30,70; us 55,16 84,45 55,74 26,45; chase 55,45 64,38 62,56; pass 26,45 55,16 84,45 55,74 26,45" },
{
filter: "warmups", title: "Arrival Squares", text: "A sheet for setting out two squares, in which players start a game as soon as they arrive.", cues: ["Start with two players", "The next one joins the smaller side"], play: "cones 14,20 44,20 44,50 14,50 52,40 82,40 82,70 52,70; us 22,30 60,60; them 36,42 74,48; pass 22,30 38,24" },
{
filter: "ballcontrol", title: "Inside Outside Slalom", text: "Through the cones on one foot only, with the inside and the outside in turn. Finish with a shot.", cues: ["A touch with every step", "Speed up after the last cone"], play: "cones 30,45 44,45 58,45 72,45; carry 14,45 30,36 44,54 58,36 72,54 88,46; shot 88,46 115,42" },
{
filter: "passing", title: "Wall Pass", text: "Dribble at the defender, play off a teammate and collect the return behind the defender's back.", cues: ["Commit the defender first", "The wall plays with one touch"], play: "them 56,46; us 56,20; run 30,50 56,60 84,46; pass 30,50 56,20 84,46; shot 84,46 115,48" },
{
filter: "passing", title: "Passing Diamond", text: "Pass and follow your pass around the diamond. Change direction every two minutes.", cues: ["Step away from the cone before you receive", "Pass to the front foot"], play: "cones 16,45 52,10 88,45 52,80; us 22,45 52,17 81,45 52,73; pass 22,45 52,17 81,45 52,73 22,45" },
{
filter: "shooting", title: "Cut Back And Finish", text: "The winger goes to the line and pulls the ball back for a runner who arrives late.", cues: ["Arrive as the ball does", "Side foot, low and across the keeper"], play: "them 109,43; carry 50,76 84,78 106,70; run 52,38 74,40 92,48; pass 106,70 92,48; shot 92,48 115,50" },
{
filter: "positioning", title: "Back Four Shift", text: "A sheet that shows how the line slides across when the ball goes wide.", cues: ["Ten steps between neighbours", "The far full-back tucks in"], play: "them 40,50 56,12; run 80,24 66,16; run 82,40 78,27; run 82,56 82,42; run 80,72 83,58; pass 40,50 56,12" },
{
filter: "defensiveskills", title: "Show Them Wide", text: "The defender closes down on a curve and steers the attacker away from the goal.", cues: ["Fast approach, slow arrival", "Tackle when the touch is heavy"], play: "cones 36,20 36,70; chase 88,48 62,46 66,30 88,22; carry 30,45 50,38 64,18 94,10" },
{
filter: "goalkeeping", title: "Two Saves", text: "A low shot from one side, and a second from the other as soon as the keeper is up.", cues: ["Hands lead the dive", "Get up without using them"], play: "us 84,28 84,62; chase 108,38 105,45 108,54; shot 84,28 108,40; shot 84,62 108,52" },
{
filter: "games", title: "Four Goal Game", text: "Each team attacks two small goals, so it pays to switch the play.", cues: ["Use the whole width", "If one goal is crowded, look at the other"], play: "cones 12,18 12,28 12,62 12,72 80,18 80,28 80,62 80,72; them 58,22 62,36 52,48; us 44,18 28,44; run 40,72 62,68; pass 44,18 28,44 62,68; shot 62,68 86,67" },
]),
];
