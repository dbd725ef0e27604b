import { textColor } from '../../ui/kit/theme';

const { good, bad, muted } = textColor.vellum;

/** How something has ended, as the server counts it. */
export const Outcome = { WIN: 1, LOSS: 2, DRAW: 3 } as const;

const words: Readonly<Record<number, { text: string; color: string }>> = {
  [Outcome.WIN]: { text: 'Win', color: good },
  [Outcome.LOSS]: { text: 'Loss', color: bad },
  [Outcome.DRAW]: { text: 'Draw', color: muted },
};

/** In a word, with its colour and the name of its picture. */
export const wordOf = (outcome: number) => ({
  ...(words[outcome] ?? words[Outcome.DRAW]!),
  picture: `guildPK_type0${outcome}`,
});

/** For the other side. */
export const turned = (outcome: number): number =>
  outcome === Outcome.WIN ? Outcome.LOSS : outcome === Outcome.LOSS ? Outcome.WIN : outcome;
