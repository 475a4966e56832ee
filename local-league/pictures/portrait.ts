/*
 * Puts together a face from lists of skins, hair styles, beards and extras. Each feature is chosen
 * from the player's id and a question number of its own, so nothing about the face has to be
 * stored. The chosen pieces are then laid over each other in one SVG, from the background to the
 * cap.
 */
import { choose } from '../choose.ts';
import type { Player } from '../league/teams.ts';
import { svg } from './svg.ts';

/**
 * The keys are the origins of a player and must be the same here and in the hair colours, since
 * portrait looks up both with one origin.
 */
const SKIN = {
  british: ['#f2cdb0', '#eec1a2', '#f6d8c0', '#c68a5e'],
  indian: ['#b97f54', '#a66d45', '#c88f62', '#8f5b39'],
  pakistani: ['#c88f62', '#d6a178', '#b97f54', '#dcae86'],
  caribbean: ['#7d4f35', '#8f5c3e', '#6a412b', '#a36c49'],
  australian: ['#efc4a3', '#f3d0b4', '#e0ab86', '#c48d63'],
  southAfrican: ['#efc4a3', '#7a4b31', '#f3d0b4', '#8a5a3c'],
};
/**
 * The order matters: the last colour of each list is withheld from young players, so a list needs
 * at least two.
 */
const HAIR = {
  british: ['#5b3a21', '#2f2118', '#b07d3c', '#8c3f1d', '#8a8a8a'],
  indian: ['#1f1712', '#2a1d16', '#141010'],
  pakistani: ['#1f1712', '#2a1d16', '#3b2a1e'],
  caribbean: ['#15100e', '#241813'],
  australian: ['#c49a4f', '#6b4526', '#2b1d14', '#a0622d'],
  southAfrican: ['#6b4526', '#15100e', '#c49a4f', '#1c1410'],
};

/** Each style has a part behind the head and one in front of it. */
const SHORT_HAIR: [string, string][] = [
  ['', '<path d="M47 66 C42 34 62 26 82 27 C104 28 118 40 113 66 C109 52 104 47 92 48 C74 50 58 46 47 66 Z"/>'],
  [
    '',
    '<path d="M47 68 C44 36 60 29 80 29 C100 29 116 36 113 68 C110 58 108 53 104 50 C88 46 72 46 56 50 C52 53 50 58 47 68 Z"/>',
  ],
  [
    '',
    '<path d="M47 64 C40 30 70 18 96 26 C116 30 118 46 113 66 C110 54 106 48 100 46 C92 54 66 56 55 46 C50 50 48 56 47 64 Z"/>',
  ],
  [
    '<circle cx="80" cy="52" r="38"/>',
    '<path d="M48 62 C48 44 62 40 80 40 C98 40 112 44 112 62 C116 36 100 24 80 24 C60 24 44 36 48 62 Z"/>',
  ],
];
/**
 * As with short hair, the first part is painted before the shoulders and head and the second after
 * the face shape. An empty first part would mean nothing shows behind.
 */
const LONG_HAIR: [string, string][] = [
  [
    '<path d="M42 62 C40 22 120 22 118 62 V108 C104 116 56 116 42 108 Z"/>',
    '<path d="M47 68 C46 40 62 32 82 32 C102 32 114 42 113 68 C106 60 98 50 86 42 C76 54 58 60 47 68 Z"/>',
  ],
  [
    '<circle cx="80" cy="22" r="13"/>',
    '<path d="M47 68 C44 38 60 29 80 29 C100 29 116 38 113 68 C108 54 98 46 80 46 C62 46 52 54 47 68 Z"/>',
  ],
  [
    '<path d="M108 40 C136 44 134 84 122 104 C118 92 112 84 108 74 Z"/>',
    '<path d="M47 68 C44 36 62 28 82 28 C104 28 116 40 113 68 C108 54 100 46 86 44 C68 44 54 52 47 68 Z"/>',
  ],
  [
    '<path d="M38 62 C36 16 124 16 122 62 V100 C117 109 104 107 102 96 H58 C56 107 43 109 38 100 Z"/>',
    '<path d="M47 66 C46 40 60 30 80 30 C100 30 114 40 113 66 C104 52 92 50 80 50 C68 50 56 52 47 66 Z"/>',
  ],
];

/**
 * These are painted in the hair colour, before the front hair. The third is only a moustache,
 * above the mouth.
 */
const BEARDS = [
  '<path d="M48 78 C50 112 66 119 80 119 C94 119 110 112 112 78 C108 92 98 93 80 93 C62 93 52 92 48 78 Z"/>',
  '<path d="M62 97 C64 112 72 117 80 117 C88 117 96 112 98 97 C92 92 68 92 62 97 Z"/>',
  '<path d="M66 95 C70 89 78 90 80 92 C82 90 90 89 94 95 C88 97 72 97 66 95 Z"/>',
];

/**
 * Head and shoulders in the colours of the team, or of the league. A player always has the same face, and no two in a
 * squad look alike.
 */
export function portrait(
  { playerId, woman, young, origin = 'british' }: Pick<Player, 'playerId' | 'woman' | 'young' | 'origin'>,
  colours: [string, string] = ['#ad4310', '#fbd9c3'],
): string {
  // The question number tells one feature's choice from another's for the same id. Changing a
  // number, or the length or order of a list, can give existing players a new face.
  const pick = <T>(options: readonly T[], question: number) => choose(options, playerId, question);
  const [shirt, trim] = colours;
  const skin = pick(SKIN[origin], 1);
  const hair = pick(young ? HAIR[origin].slice(0, -1) : HAIR[origin], 2);
  const [behind, before] = pick(woman ? LONG_HAIR : SHORT_HAIR, 3);
  // Repeated entries set the odds: one entry in three is a cap.
  const cap = pick([true, false, false], 4);
  // Three of the six entries are empty, so half of them mean a clean-shaven face. Women and young
  // players skip the choice.
  const beard = woman || young ? '' : pick(['', '', '', ...BEARDS], 5);
  // One entry in nine stands for glasses.
  const glasses = pick([true, ...Array<boolean>(8).fill(false)], 6);

  // SVG paints in order, so later shapes cover earlier ones: back hair, shoulders, neck, ears and
  // head, then beard and front hair, features, glasses and cap.
  return svg(
    160,
    160,
    `<rect width="160" height="160" fill="${trim}"/><rect width="160" height="160" fill="#fff" opacity=".45"/>
    <circle cx="80" cy="86" r="68" fill="${shirt}" opacity=".16"/>
    <g fill="${hair}">${behind}</g>
    <path d="M14 160 C16 132 44 126 66 122 H94 C116 126 144 132 146 160 Z" fill="${shirt}"/>
    <path d="M60 122 L80 142 L100 122 L106 126 L80 154 L54 126 Z" fill="${trim}"/>
    <path d="M67 98 H93 V122 C90 134 70 134 67 122 Z" fill="${skin}"/>
    <path d="M67 108 C74 118 88 118 93 106 V114 C88 124 72 124 67 116 Z" opacity=".16"/>
    <circle cx="47" cy="77" r="7" fill="${skin}"/><circle cx="113" cy="77" r="7" fill="${skin}"/>
    <path d="M48 64 C48 40 112 40 112 64 V80 C112 104 96 115 80 115 C64 115 48 104 48 80 Z" fill="${skin}"/>
    <g fill="${hair}">${beard}${before}</g>
    ${face(hair, pick(['M70 98 Q80 106 90 98', 'M71 99 Q80 104 89 99', 'M70 97 Q82 106 91 96'], 7))}
    ${glasses ? GLASSES : ''}
    ${cap ? headgear(shirt, trim) : ''}`,
  );
}

/**
 * The lenses are centred on the eyes that face draws, at 67 and 93 across and 77 down. Move both
 * together.
 */
const GLASSES =
  '<g fill="none" stroke="#33302e" stroke-width="2.5"><circle cx="67" cy="77" r="9"/><circle cx="93" cy="77" r="9"/><path d="M76 76 H84"/></g>';

/**
 * The eyes, brows, nose and mouth have fixed places on the head. Only the brow colour, which
 * follows the hair, and the curve of the mouth vary.
 */
function face(hair: string, smile: string): string {
  return `<g fill="#2a211d"><circle cx="67" cy="77" r="3.2"/><circle cx="93" cy="77" r="3.2"/></g>
    <g fill="none" stroke-linecap="round">
      <path d="M60 68 Q67 64 73 67 M87 67 Q93 64 100 68" stroke="${hair}" stroke-width="3.2"/>
      <path d="M80 80 Q77 88 82 89" stroke="#000" stroke-opacity=".22" stroke-width="2.4"/>
      <path d="${smile}" stroke="#7c2f28" stroke-width="3"/>
    </g>`;
}

/**
 * The peak is drawn twice: first in the shirt colour, then in black at a quarter strength, which
 * makes it a darker shade of any shirt.
 */
function headgear(shirt: string, trim: string): string {
  return `<path d="M44 58 C42 20 118 20 116 58 C96 50 64 50 44 58 Z" fill="${shirt}"/>
    <path d="M44 58 C60 46 100 46 116 58 C122 62 118 67 112 65 C94 57 66 57 48 65 C42 67 38 62 44 58 Z" fill="${shirt}"/>
    <path d="M44 58 C60 46 100 46 116 58 C122 62 118 67 112 65 C94 57 66 57 48 65 C42 67 38 62 44 58 Z" opacity=".25"/>
    <circle cx="80" cy="40" r="7" fill="${trim}"/>`;
}
