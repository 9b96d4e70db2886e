/*
 * Builds a PDF by hand, as text. `sheets` lists the objects, `page` writes the drawing commands
 * for one drill, and `document` numbers the objects and adds the table of their positions.
 * References are plain numbers, so the order of the list has to agree with them. Lengths are
 * counted in characters, which works because the final buffer holds one byte for each.
 */
import type { Drill } from '../catalogue';
import { diagram } from './diagram';
import { groundOf } from './grounds';
import { Shape, box } from './shapes';

/** A PDF document with a letter-sized page for each drill. It needs no more than lines and a font that every reader has. */
export function sheets(heading: string, drills: Drill[]): Buffer {
  // Objects 1 to 3 are the catalogue, the page list and the font. Every drill then takes two, its
  // page and its content: 4 and 5, 6 and 7, and so on.
  const pageAt = (index: number) => 4 + index * 2;
  return document([
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${drills.length} /Kids [${drills.map((_, index) => `${pageAt(index)} 0 R`).join(' ')}] >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
    ...drills.flatMap((drill, index) => {
      const content = page(heading, drill);
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 612 792] /Resources << /Font << /F 3 0 R >> >> /Contents ${pageAt(index) + 1} 0 R >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ]);
}

function page(heading: string, drill: Drill): string {
  const around = { points: box(0, 0, 120, 90), fill: groundOf(drill.activity).around };
  // Breaks the text before a space into lines of at most 83 characters. The empty string leaves a
  // gap above the cues.
  const lines = [...(drill.text.match(/\S.{0,82}(?= |$)/g) ?? []), '', ...drill.cues.map((cue) => `- ${cue}`)];
  // The text must come before the `cm` line, which flips and enlarges whatever follows. That line
  // makes the ground 480 by 360, from 680 down to 320, and leaves 66 on both sides of a page 612
  // wide; the text goes on below at 290.
  return [
    words(heading, 11, 730),
    words(drill.title, 24, 698),
    ...lines.map((line, index) => words(line, 12, 290 - index * 18)),
    '4 0 0 -4 66 680 cm 1 j',
    ...[around, ...diagram(drill)].map(path),
  ].join('\n');
}

/**
 * Parentheses mark the ends of a PDF string, so they and the backslash are escaped.
 */
const words = (text: string, size: number, y: number) =>
  `BT /F ${size} Tf 66 ${y} Td (${text.replaceAll(/[\\()]/g, '\\$&')}) Tj ET`;

function path({ points, fill, stroke, width = 0, isDashed }: Shape): string {
  const outline = points.map(([x, y], index) => `${x.toFixed(2)} ${y.toFixed(2)} ${index ? 'l' : 'm'}`).join(' ');
  const filled = fill ? `${colour(fill)} rg ${outline} f` : '';
  // The outline is written again because filling uses up the path. The dash pattern is set every
  // time, or one dashed line would leave the next ones dashed.
  return stroke ? `${filled} ${colour(stroke)} RG ${width} w [${isDashed ? '2 1.5' : ''}] 0 d ${outline} S` : filled;
}

/**
 * PDF wants parts from 0 to 1: "#ffb020" becomes "1.000 0.690 0.125".
 */
const colour = (hex: string) => [...Buffer.from(hex.slice(1), 'hex')].map((part) => (part / 255).toFixed(3)).join(' ');

function document(objects: string[]): Buffer {
  let file = '%PDF-1.4\n';
  let index = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`;
  for (const [number, object] of objects.entries()) {
    // The position is noted before the object is added. The first is 9, the length of the header
    // line. Entries must be exactly 20 bytes long, hence the padding and the space before the line
    // break.
    index += `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${number + 1} 0 obj\n${object}\nendobj\n`;
  }
  const trailer = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return Buffer.from(file + index + trailer, 'latin1');
}
