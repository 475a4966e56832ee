/**
 * Scores real matches as at the ground, and compares every figure: `npx node tests/replay.ts <folder of matches>`. The
 * format of the matches is described in local-league/matches/README.md.
 */
import { basename } from 'node:path';
import { matchFiles, readMatch } from './replay/real-match.ts';
import { replay } from './replay/replay.ts';

const folder = process.argv[2] ?? 'local-league/matches';
const houseRules: Record<string, number> = {};
/**
 * The last number counts files, not single differences. A file that can't be replayed is in it
 * too, but not among the matches.
 */
let [matches, deliveries, swaps, differing] = [0, 0, 0, 0];

for (const file of matchFiles(folder)) {
  // One unreadable file is reported and the rest still run.
  try {
    const match = readMatch(file);
    const found = replay(match);
    matches++;
    deliveries += match.innings.reduce((sum, innings) => sum + innings.deliveries.length, 0);
    swaps += found.swaps;
    // The counts of the single matches are added up by the text of the rule.
    for (const [rule, times] of Object.entries(found.houseRules)) houseRules[rule] = (houseRules[rule] ?? 0) + times;
    if (found.differences.length) differing++;
    for (const difference of found.differences) console.log(`${basename(file)}: ${difference}`);
  } catch (error) {
    differing++;
    console.log(`${basename(file)}: can't be replayed:`, error);
  }
}

console.log(`${matches} matches, ${deliveries} deliveries, ${differing} matches with differences`);
console.log(`${swaps} times the strike was set right unasked`);
if (Object.keys(houseRules).length) console.log("Velmora's own rules against the Laws:");
for (const [rule, times] of Object.entries(houseRules)) console.log(`  ${rule}: ${times} times`);
// Setting the code lets Node end by itself after the output. House rules and corrected strikes are
// reported but leave it at 0; one differing file makes it 1.
process.exitCode = differing ? 1 : 0;
