/**
 * Draws the weather icons and lists the conditions that forecasts choose from. The helpers return
 * SVG shapes without the element around them, so they can be joined: mixed lays a cloud over a
 * sun. The sun's ring has a length of 16 and a dash and gap of 2 together, which gives 8 rays.
 */
const sun = (x: number, y: number, r: number) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="#f6b12d"/><circle cx="${x}" cy="${y}" r="${r + 3.2}" fill="none" stroke="#f6b12d" stroke-width="2.6" pathLength="16" stroke-dasharray=".6 1.4"/>`;
const cloud = (y: number) =>
  `<path transform="translate(0 ${y})" fill="#9aa5b8" d="M6.5 15a4.5 4.5 0 0 1-.6-9 6.2 6.2 0 0 1 11.8 1 4 4 0 0 1 .3 8z"/>`;
const falling = (path: string, colour: string, width: number) =>
  `${cloud(0)}<path d="${path}" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;

/**
 * The code ties a forecast to its icon, whose address ends in it.
 */
export const conditions = {
  sunny: { code: '32', text: 'Sunny', drawing: sun(12, 12, 5.5) },
  mixed: { code: '30', text: 'Partly Cloudy', drawing: sun(15, 9, 4) + cloud(6) },
  cloudy: { code: '26', text: 'Cloudy', drawing: cloud(3) },
  rain: { code: '12', text: 'Rain', drawing: falling('m8 18-1 3m5.5-3-1 3m5.5-3-1 3', '#3d7fd6', 1.8) },
  snow: { code: '16', text: 'Snow', drawing: falling('M7 19h0m5 2h0m5-2h0', '#7db4e6', 2.8) },
};
