import { computed, inject, linkedSignal } from '@angular/core';
import { type AcademyProgram, batchChoices, firstBatch } from '../../records/academy';
import { given } from '../../records/given';
import type { Id } from '../../records/ids';
import { AuthProvider } from '../../services/auth-provider';
import { MatchProvider } from '../../services/match-provider';
import { Load, type LoadView } from '../../state/load';

/** A program and the players of one batch: the chosen one, else the batch of `batchId`, else the first. */
export function programBatches(programId: () => Id, batchId: () => Id | undefined, alert: string) {
  const auth = inject(AuthProvider);
  const match = inject(MatchProvider);

  const program = new Load(() => match.getAcademyProgramDetails(programId()), alert).follow();
  const options = computed(() => batchChoices(program.value()));
  const selected = linkedSignal<Id | undefined>(() => {
    const shown = program.value();
    return batchId() || (shown && firstBatch(shown));
  });

  const playersOf = async (batchId: Id) => {
    const list = (await auth.whyNone()) ?? (await match.getProgramPlayersAPI(programId(), batchId));
    return given(list) ? { batchId, list } : list;
  };
  /** The players, together with the id of their batch, so that ticks are never saved for another batch. */
  const players = new Load(() => {
    const batchId = selected();
    return batchId === undefined ? undefined : playersOf(batchId);
  }, 'we are unable to load the Players Info, please try again').follow();

  /** For the program's status card: when the players are missing as well, one tap asks for both. */
  const both: LoadView<AcademyProgram> = {
    value: program.value,
    status: program.status,
    loading: program.loading,
    run: () => {
      if (players.status()) void players.run();
      return program.run();
    },
  };
  /** The load whose status tells why no players are shown. */
  const status = computed(() => {
    const isMissing = program.isEmpty() && selected() !== undefined;
    return program.status() && !isMissing ? both : players;
  });
  return { program, options, selected, players, status };
}
