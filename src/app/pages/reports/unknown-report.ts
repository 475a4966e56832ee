import { isRefused, type RequestFailure } from '../../records/given';
import type { AuthProvider } from '../../services/auth-provider';

/** How the service begins its answer to somebody who may not do something: "Only the umpires of this match can do this." */
const NOT_ALLOWED = 'Only ';

/**
 * Whether there is no report yet: instead of an empty answer, the service may refuse to tell about what it doesn't know.
 * Then the first report can be written.
 */
export const isUnknown = (reply: RequestFailure, auth: AuthProvider) =>
  isRefused(reply) && !auth.hasEnded(reply.reason) && !reply.reason.startsWith(NOT_ALLOWED);
