/*
 * Installs the packages first, since the checks run tools that come with them.
 */
import { CHECKS } from './checks.mjs';
import { doAll, install } from './project.mjs';

await install();
await doAll(CHECKS);
