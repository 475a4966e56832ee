/*
 * Paints named scenes as SVG strings, either whole at 640 by 360 or cropped to a square. Each
 * scene is a function that joins fragments from the helpers below with shapes of its own, and it
 * runs only when its picture is asked for. The order of the fragments is the order of painting, so
 * distant things come first. The helpers share fixed coordinates, above all the horizon at 214,
 * where the grass begins.
 */
import { svg } from './svg.ts';

/**
 * Many shapes below have this size written into their coordinates, so changing the constants alone
 * would not scale a scene.
 */
const WIDTH = 640;
const HEIGHT = 360;

/** The photographs of the league: grounds and things found there, drawn from a few shared shapes. */
const SCENES: Record<string, () => string> = {
  // The lights come after the grass because their beams reach down to 300 and should brighten the
  // lawn.
  floodlights: () =>
    sky('#0b1740', '#3b3a7a') +
    '<circle cx="520" cy="64" r="20" fill="#f8f1d4"/>' +
    dots([60, 150, 240, 330, 430, 590], 30, '#fff', 1.6) +
    hills('#1b2350', '#141a3f') +
    grass('#1f7a4a', '#2f9e5f') +
    [90, 240, 400, 550].map((x) => floodlight(x)).join('') +
    pitch('#d9c38f') +
    players('#fff'),
  // The walls end at 214, right on the horizon, and the steps run on to 224 over the grass. That
  // is why the building is painted after the lawn.
  pavilion: () =>
    sky('#7cc4ee', '#e8f6fd') +
    cloud(120, 70) +
    cloud(470, 54) +
    hills('#8fbf7f', '#6fa864') +
    trees([40, 96, 560, 612]) +
    grass('#4e9a47', '#63b257') +
    `<path d="M190 214 V140 H450 V214 Z" fill="#fdfaf3"/><path d="M170 142 L320 78 L470 142 Z" fill="#a44a2c"/>
     <path d="M292 90 H348 V62 L320 48 L292 62 Z" fill="#fdfaf3"/><circle cx="320" cy="74" r="9" fill="#fff" stroke="#33302e" stroke-width="2"/>
     <path d="M320 74 V68 M320 74 H325" stroke="#33302e" stroke-width="2"/>
     <path d="M180 160 H460 V166 H180 Z" fill="#a44a2c"/>
     ${[206, 256, 306, 356, 406].map((x) => `<path d="M${x} 176 H${x + 28} V214 H${x} Z" fill="#6d8fa3"/>`).join('')}
     <path d="M176 214 H464 V224 H176 Z" fill="#d8cfbc"/>` +
    `<path d="M500 96 V214" stroke="#f5f5f5" stroke-width="4"/><path d="M502 98 L546 108 L502 120 Z" fill="#d25e24"/>` +
    pitch('#dcc796'),
  // A close view, so it has its own strip of ground in place of the shared pitch. Each stump is 18
  // wide with a darker edge in its last 7, and the two bails bridge the gaps from 240 to 290 and
  // from 296 to 346.
  stumps: () =>
    sky('#f7b267', '#fde7c4') +
    '<circle cx="470" cy="120" r="44" fill="#fff3d1"/>' +
    hills('#c98b54', '#a8703f') +
    grass('#5f8f3c', '#76a84b') +
    `<path d="M0 300 L640 262 V360 H0 Z" fill="#cdb27a"/>
     ${[236, 286, 336].map((x) => `<rect x="${x}" y="92" width="18" height="226" rx="8" fill="#f0d9a6"/><rect x="${x + 11}" y="92" width="7" height="226" rx="3" fill="#c9a866"/>`).join('')}
     <rect x="240" y="80" width="50" height="11" rx="5" fill="#e7c987"/><rect x="296" y="80" width="50" height="11" rx="5" fill="#e7c987"/>
     <circle cx="450" cy="300" r="27" fill="#a61e22"/><path d="M430 283 Q452 300 440 325 M437 279 Q460 300 447 327" stroke="#f6dcc8" stroke-width="2.5" stroke-dasharray="4 4" fill="none"/>`,
  // The two numbers fill 186 to 330 and 352 to 446, inside the board that spans 160 to 480. Below
  // them, every second one of six small plates is fainter.
  scoreboard: () =>
    sky('#a9d6ef', '#f2fafd') +
    cloud(90, 60) +
    trees([34, 84, 132, 520, 574, 620]) +
    grass('#4b9446', '#5fae55') +
    `<path d="M196 262 V60 H212 V262 Z M428 262 V60 H444 V262 Z" fill="#5a4633"/><rect x="160" y="44" width="320" height="170" rx="6" fill="#17251c"/>
     ${digits(186, '116')}${digits(352, '07')}
     <path d="M186 164 H454" stroke="#f3f4ee" stroke-width="3"/>${[0, 1, 2, 3, 4, 5].map((n) => `<rect x="${190 + n * 44}" y="178" width="32" height="18" rx="2" fill="#f3f4ee" opacity="${n % 2 ? 0.5 : 0.85}"/>`).join('')}`,
  // The 13 pennants hang 47 apart, from 24 to 588, and the table of heights follows the curve of
  // the rope, so a change to the rope needs new heights. The two sides stand in the same places,
  // moved 60 right and 60 left.
  festival: () =>
    sky('#8ed1f0', '#fdf6e4') +
    cloud(500, 60) +
    hills('#9ccc8a', '#7fb673') +
    grass('#56a64d', '#6cbc60') +
    `<path d="M0 40 Q160 96 320 44 T640 40" fill="none" stroke="#6b7280" stroke-width="2"/>
     ${Array.from({ length: 13 }, (_, n) => `<path d="M${24 + n * 47} ${[58, 69, 73, 69, 60, 49, 45, 40, 36, 34, 34, 36, 38][n]!} h26 l-13 28 Z" fill="${['#d25e24', '#1d4e89', '#facc15', '#14785a'][n % 4]!}"/>`).join('')}
     <path d="M70 222 V160 H210 V222 Z" fill="#fff"/><path d="M58 162 L140 112 L222 162 Z" fill="#e86d5a"/><path d="M98 162 L140 112 L140 162 Z M182 162 L140 112 L222 162 Z" fill="#fff" opacity=".6"/>` +
    players('#1d4e89', 60) +
    players('#d25e24', -60),
  // Four rows of 42 dots make the crowd, each row 12 lower and 5 further right than the one
  // before. The last dot stands at 8 + 615 + 15 = 638, just inside the edge. Here the grass
  // follows the lights and hides the part of their beams below the horizon.
  stadium: () =>
    sky('#15264f', '#6b4c8a') +
    `<path d="M0 210 V120 Q320 60 640 120 V210 Z" fill="#2b3566"/><path d="M0 204 V150 Q320 96 640 150 V204 Z" fill="#3d4a86"/>
     ${[0, 1, 2, 3]
       .map((row) =>
         dots(
           Array.from({ length: 42 }, (_, n) => 8 + n * 15 + row * 5),
           160 + row * 12,
           ['#f6c453', '#fff', '#e06c5b', '#8fd3e8'][row]!,
           3,
         ),
       )
       .join('')}` +
    floodlight(60) +
    floodlight(580) +
    grass('#1f8a50', '#33a864') +
    pitch('#e0cb97') +
    players('#8fd3e8'),
  // The ruled lines stop at 272 and start again at 300 to leave room for the fold at 285. Names
  // and dots share the heights 94, 120 and 146, each 10 above its line, and the group tilts the
  // whole book by 5 degrees.
  scorebook: () =>
    `<rect width="640" height="360" fill="#8a5a34"/><path d="M0 60 H640 M0 150 H640 M0 240 H640 M0 330 H640" stroke="#744824" stroke-width="4"/>
     <g transform="rotate(-5 300 190)"><rect x="90" y="70" width="390" height="250" rx="5" fill="#fbf6e6"/><path d="M285 70 V320" stroke="#d9cfb2" stroke-width="6"/>
     ${Array.from({ length: 8 }, (_, n) => `<path d="M106 ${104 + n * 26} H272 M300 ${104 + n * 26} H466" stroke="#b9c7d6" stroke-width="2"/>`).join('')}
     ${dots([180, 196, 212, 244, 316, 332, 364, 396, 412], 94, '#26436b', 3.4)}${dots([180, 212, 228, 316, 348, 364], 120, '#26436b', 3.4)}${dots([196, 212, 244, 332, 380], 146, '#26436b', 3.4)}
     <path d="M112 94 h46 M112 120 h38 M112 146 h50 M112 172 h42" stroke="#26436b" stroke-width="5" stroke-linecap="round"/></g>
     <path d="M430 300 L560 130 L574 141 L444 310 L426 318 Z" fill="#d25e24"/><circle cx="552" cy="270" r="52" fill="#f3ede0"/><circle cx="552" cy="270" r="40" fill="#8c5428"/><path d="M600 250 q32 16 2 40" fill="none" stroke="#f3ede0" stroke-width="10"/>`,
  // The handle is painted before the drum, which covers its lower end.
  roller: () =>
    sky('#cfe3ec', '#f7f3e8') +
    hills('#a9c2a0', '#8fae86') +
    trees([50, 110, 590]) +
    grass('#5c9a50', '#74b065') +
    pitch('#d7c391') +
    `<path d="M350 206 L520 140 L526 154 L356 222 Z" fill="#7a4b27"/><path d="M516 118 H530 V176 H516 Z" fill="#7a4b27"/>
     <circle cx="318" cy="232" r="58" fill="#5b6470"/><circle cx="318" cy="232" r="44" fill="#717b88"/><circle cx="318" cy="232" r="9" fill="#2f353d"/>`,
  // The four nets run from the near edge to the far wall along the same lines as the roof beams of
  // the hall. The batter is drawn around a point near his hips and then moved and enlarged, so his
  // feet come to 300 + 17 × 2.2, about 337.
  nets: () =>
    hall() +
    netting([0, 170]) +
    netting([160, 245]) +
    netting([480, 395]) +
    netting([640, 470]) +
    [208, 320, 432]
      .map((x) => `<path d="M${x - 6} 222 V196 M${x} 222 V196 M${x + 6} 222 V196" stroke="#e7c987" stroke-width="3"/>`)
      .join('') +
    `<path d="M262 360 L302 214 H338 L378 360 Z" fill="#3fa86b"/><path d="M270 330 H370 M297 232 H343" stroke="#fff" stroke-width="3"/>
     <g transform="translate(318 300) scale(2.2)"><circle cy="-26" r="5.5" fill="#1d4e89"/><path d="M-6 -19 H6 L5 0 H-5 Z" fill="#fff"/><path d="M-5 0 H5 L7 17 H2 L0 5 L-2 17 H-7 Z" fill="#e8e8e2"/><path d="M5 -12 L18 8" stroke="#d9b36c" stroke-width="4" stroke-linecap="round"/></g>
     <circle cx="352" cy="236" r="6" fill="#a61e22"/>`,
  // Only the two outer nets are hung, which leaves the middle free for the machine. Its wheels, of
  // radius 40, are centred 84 apart, so a gap of 4 remains between them. The upper balls in the
  // basket sit halfway between the lower ones.
  machine: () =>
    hall() +
    netting([0, 170]) +
    netting([640, 470]) +
    `<path d="M246 352 L312 214 M430 352 L352 214 M332 342 V214" stroke="#39424e" stroke-width="11" stroke-linecap="round"/>
     <rect x="252" y="120" width="160" height="104" rx="14" fill="#d25e24"/><rect x="268" y="136" width="128" height="72" rx="8" fill="#b34a17"/>
     ${[130, 214].map((y) => `<circle cx="332" cy="${y}" r="40" fill="#2b3038"/><circle cx="332" cy="${y}" r="27" fill="#4b5563"/><circle cx="332" cy="${y}" r="8" fill="#cbd5e1"/>`).join('')}
     <path d="M412 172 H470" stroke="#fff" stroke-width="4" stroke-dasharray="14 9"/><circle cx="500" cy="172" r="20" fill="#a61e22"/><path d="M486 160 Q502 172 494 190" stroke="#f6dcc8" stroke-width="2.5" stroke-dasharray="4 4" fill="none"/>
     <path d="M92 352 L104 280 H196 L208 352 Z" fill="#6b7280"/>${dots([116, 140, 164, 186], 276, '#a61e22', 14)}${dots([128, 152, 176], 258, '#c2393d', 14)}`,
  // The dashed flight ends at 384, 214, exactly where the ball is drawn. The bright part of the
  // progress bar likewise ends at 352, under its knob. The four onlookers come last, as dark
  // shapes in front of the screen.
  replay: () =>
    `<rect width="640" height="360" fill="#26323f"/><path d="M0 300 H640 V360 H0 Z" fill="#1a232d"/><rect x="110" y="36" width="420" height="232" rx="10" fill="#0f1720"/>
     <rect x="122" y="48" width="396" height="208" rx="4" fill="#3b8f58"/><path d="M122 210 L518 170 V256 H122 Z" fill="#cdb27a"/>
     <path d="M180 92 Q300 96 384 214" fill="none" stroke="#fff" stroke-width="4" stroke-dasharray="10 8"/>
     <circle cx="384" cy="214" r="10" fill="#a61e22"/>
     <g transform="translate(440 214) scale(2.6)"><circle cy="-26" r="5.5" fill="#d25e24"/><path d="M-6 -19 H6 L5 0 H-5 Z" fill="#fff"/><path d="M-5 0 H5 L8 17 H3 L0 5 L-4 17 H-9 Z" fill="#f1f1ec"/><path d="M-5 -11 L-20 12" stroke="#e7c987" stroke-width="4" stroke-linecap="round"/></g>
     <path d="M140 238 H500" stroke="#fff" stroke-opacity=".35" stroke-width="6" stroke-linecap="round"/><path d="M140 238 H352" stroke="#f3b13c" stroke-width="6" stroke-linecap="round"/><circle cx="352" cy="238" r="9" fill="#fff"/>
     ${[150, 270, 390, 510].map((x) => `<path d="M${x - 34} 360 V322 Q${x} 300 ${x + 34} 322 V360 Z" fill="#0d141b"/><circle cx="${x}" cy="296" r="20" fill="#0d141b"/>`).join('')}`,
  // Each bat turns by a few degrees about its own point on the rail, at height 76, so it seems to
  // hang from there. The angles and grip colours are looked up by position, so another bat needs
  // an entry in both lists.
  kit: () =>
    `<rect width="640" height="360" fill="#efe3cf"/><path d="M0 296 H640 V360 H0 Z" fill="#c9a878"/><path d="M40 76 H600" stroke="#8a5a34" stroke-width="14" stroke-linecap="round"/>
     ${[110, 190, 270]
       .map(
         (x, n) =>
           `<g transform="rotate(${[-3, 1, 3][n]!} ${x} 76)"><path d="M${x - 5} 84 H${x + 5} V150 H${x - 5} Z" fill="${['#1d4e89', '#14785a', '#d25e24'][n]!}"/><path d="M${x - 20} 150 Q${x} 136 ${x + 20} 150 L${x + 18} 282 Q${x} 292 ${x - 18} 282 Z" fill="#e9cb93"/><path d="M${x + 8} 152 L${x + 7} 282" stroke="#cfa867" stroke-width="4"/></g>`,
       )
       .join('')}
     ${[360, 420].map((x) => `<path d="M${x - 22} 96 H${x + 22} L${x + 18} 270 H${x - 18} Z" fill="#fff" stroke="#cfc4b2" stroke-width="3"/><path d="M${x - 8} 100 V266 M${x + 8} 100 V266" stroke="#cfc4b2" stroke-width="3"/><rect x="${x - 24}" y="160" width="48" height="26" rx="6" fill="#e8dfd0"/>`).join('')}
     <path d="M490 176 C490 110 590 110 590 176 Z" fill="#1d4e89"/><path d="M482 172 H606 L598 186 H486 Z" fill="#163d6c"/><path d="M500 192 H578 M504 208 H574 M510 224 H568 M520 186 V230 M540 186 V232 M560 186 V230" stroke="#4b5563" stroke-width="4"/>
     ${dots([486, 530, 574], 286, '#a61e22', 16)}`,
};

/**
 * Gives undefined for an unknown name, which sendPicture answers with a 404.
 */
export function scene(name: string): string | undefined {
  // Without this check a name such as "toString" would find an inherited function instead of a
  // scene.
  const paint = Object.hasOwn(SCENES, name) ? SCENES[name] : undefined;
  return paint && svg(WIDTH, HEIGHT, paint());
}

/** The middle of a scene: the app crops the pictures that people send of a match to a square. */
export function squareScene(name: string): string {
  // Moving the scene by (360 - 640) / 2 = -140 shows the part from 140 to 500. The name must be
  // one of the scenes: unlike scene, this throws for an unknown one.
  return svg(HEIGHT, HEIGHT, `<g transform="translate(${(HEIGHT - WIDTH) / 2})">${SCENES[name]!()}</g>`);
}

/**
 * The gradient has a fixed id, so a picture should hold one sky only. Its rectangle reaches 230,
 * 16 below the horizon, so that no gap shows above the grass.
 */
function sky(top: string, bottom: string): string {
  return `<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient></defs>
    <rect width="${WIDTH}" height="230" fill="url(#sky)"/>`;
}

/**
 * Both ranges go down to 240, past the horizon, so the grass has to be painted afterwards to cut
 * them off. The near range overlaps the far one.
 */
function hills(far: string, near: string): string {
  return `<path d="M0 190 Q110 130 230 180 T470 168 T640 176 V240 H0 Z" fill="${far}"/>
    <path d="M0 208 Q160 168 320 202 T640 196 V240 H0 Z" fill="${near}"/>`;
}

/** A lawn, mown in stripes. */
function grass(dark: string, light: string): string {
  // Stripes are 92 wide at the bottom edge and 46 at the horizon, which makes them run together in
  // the distance. Steps of two leave a dark stripe of equal width between them: the first covers
  // -40 to 52 at the bottom, the next starts at 144.
  const stripes = [0, 2, 4, 6].map(
    (n) => `<path d="M${n * 92 - 40} 360 L${n * 46 + 160} 214 H${n * 46 + 206} L${n * 92 + 52} 360 Z"/>`,
  );
  return `<path d="M0 214 H640 V360 H0 Z" fill="${dark}"/><g fill="${light}">${stripes.join('')}</g>`;
}

/**
 * The strip widens from 68 at the far end to 128 at the bottom edge for depth. The far stumps
 * stand on its upper edge at 262, so it belongs after the grass.
 */
function pitch(colour: string): string {
  return `<path d="M286 262 H354 L384 360 H256 Z" fill="${colour}"/><path d="M282 276 H358 M262 342 H378" stroke="#fff" stroke-width="2.5"/>
    <path d="M312 262 V236 M320 262 V236 M328 262 V236" stroke="#f3e2b8" stroke-width="3"/>`;
}

/**
 * Places five fielders on the lawn. The shift moves them all sideways, which lets one scene show
 * two sides without their covering each other.
 */
function players(shirt: string, shift = 0): string {
  const places = [
    [214, 268],
    [392, 256],
    [300, 318],
    [470, 290],
    [120, 300],
  ];
  // Each figure is drawn around its hips and then moved into place, so its feet are 16 below the
  // given height: a place at 268 puts them at 284.
  return places
    .map(
      ([x, y]) =>
        `<g transform="translate(${x! + shift} ${y!})"><circle cy="-24" r="5" fill="#5b3a26"/><path d="M-6 -18 H6 L5 0 H-5 Z" fill="${shirt}"/><path d="M-5 0 H5 L6 16 H2 L0 5 L-2 16 H-6 Z" fill="#f4f4f0"/></g>`,
    )
    .join('');
}

/** A long room with a green floor, seen towards its far end. */
function hall(): string {
  // The far wall spans 170 to 470 across and 118 to 214 down. The nets and the roof beams aim at
  // these corners, so they must change together.
  return `<rect width="640" height="360" fill="#e9dfcd"/><path d="M0 0 H640 L470 118 H170 Z" fill="#b99a74"/>
    <path d="M0 0 L170 118 M160 0 L245 118 M320 0 V118 M480 0 L395 118 M640 0 L470 118 M70 48 H570 M120 84 H520" stroke="#94744f" stroke-width="5" fill="none"/>
    <path d="M170 118 H470 V214 H170 Z" fill="#f6efe1"/><path d="M0 360 L170 214 H470 L640 360 Z" fill="#2c8552"/>`;
}

/** A net along the hall: `near` is where it meets the edge of the picture, `far` where it meets the far wall. */
function netting([near, far]: [number, number]): string {
  // Turns a share of the way, 0 at the near edge and 1 at the far wall, into a position across:
  // from 0 to 170, a share of 0.3 gives 51.
  const at = (part: number) => near + (far - near) * part;
  // Nine ropes start 42 apart at the near edge, from 24 to 360, and close up to 11 apart at the
  // wall, from 126 to 214, where the floor begins.
  const ropes = Array.from({ length: 9 }, (_, n) => `M${near} ${24 + n * 42} L${far} ${126 + n * 11}`);
  // The upright cords stand closer together towards the wall, as distance would make them. Their
  // ends follow the top and bottom ropes: at share 1 a cord runs from 24 + 102 = 126 to 360 - 146
  // = 214.
  const falls = [0, 0.3, 0.52, 0.68, 0.8, 0.9, 1].map((part) => `M${at(part)} ${24 + 102 * part} V${360 - 146 * part}`);
  return `<path d="${[...ropes, ...falls].join(' ')}" stroke="#26343b" stroke-opacity=".45" stroke-width="2"/>`;
}

/**
 * Trunks reach down to 220, a little below the horizon, so the scenes paint the grass after the
 * trees to root them.
 */
function trees(places: number[]): string {
  return places
    .map(
      (x) =>
        `<path d="M${x - 4} 220 V176 H${x + 4} V220 Z" fill="#6b4a2e"/><circle cx="${x}" cy="158" r="34" fill="#3f7d43"/><circle cx="${x + 14}" cy="146" r="22" fill="#4f9352"/>`,
    )
    .join('');
}

/**
 * The given point is the middle of the flat base. The cloud spreads 48 to each side of it, with
 * two puffs rising above.
 */
function cloud(x: number, y: number): string {
  return `<g fill="#fff" opacity=".9"><ellipse cx="${x}" cy="${y}" rx="48" ry="14"/><circle cx="${x - 14}" cy="${y - 10}" r="16"/><circle cx="${x + 12}" cy="${y - 14}" r="20"/></g>`;
}

/**
 * The faint beam widens from the lamp to 110 on each side at height 300. The lamp box and its two
 * rows of three bulbs are painted last, so they stay bright in front of it.
 */
function floodlight(x: number): string {
  return `<path d="M${x - 3} 214 V72 H${x + 3} V214 Z" fill="#8b93a7"/><path d="M${x - 110} 300 L${x} 60 L${x + 110} 300 Z" fill="#fff8d6" opacity=".1"/>
    <rect x="${x - 26}" y="46" width="52" height="30" rx="4" fill="#c7cede"/>${dots([x - 16, x, x + 16], 54, '#fffbe0', 5)}${dots([x - 16, x, x + 16], 68, '#fffbe0', 5)}`;
}

/**
 * Draws one row of equal circles at the given positions across. The scenes use it for stars, a
 * crowd, lamps, balls and marks in the book alike.
 */
function dots(places: number[], y: number, colour: string, radius: number): string {
  return `<g fill="${colour}">${places.map((x) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`).join('')}</g>`;
}

/**
 * The number comes as a string so that a leading zero keeps its plate, as in "07".
 */
function digits(x: number, number: string): string {
  return Array.from(number)
    .map((digit, index) => {
      // Plates are 44 wide and start 50 apart, which leaves gaps of 6. From 186, three digits
      // start at 186, 236 and 286, each centred 22 further on.
      const left = x + index * 50;
      return `<rect x="${left}" y="68" width="44" height="78" rx="3" fill="#0b130e"/><text x="${left + 22}" y="128" text-anchor="middle" font-family="Georgia,serif" font-weight="700" font-size="62" fill="#f3f4ee">${digit}</text>`;
    })
    .join('');
}
