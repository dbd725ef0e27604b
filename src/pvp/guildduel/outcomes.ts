import { textColor } from '../../ui/kit/theme';

const { good, bad, muted } = textColor.vellum;

/** Results of fights and rounds, as the server numbers them. */
export const Outcome = { WIN: 1, LOSS: 2, DRAW: 3 } as const;

const outcomeTexts: Readonly<Record<number, { text: string; color: string }>> = {
  [Outcome.WIN]: { text: 'Win', color: good },
  [Outcome.LOSS]: { text: 'Loss', color: bad },
  [Outcome.DRAW]: { text: 'Draw', color: muted },
};

/** Text of a result, with its colour and the name of its picture. */
export const outcomeLabel = (outcome: number) => ({
  ...(outcomeTexts[outcome] ?? outcomeTexts[Outcome.DRAW]!),
  picture: `guildPK_type0${outcome}`,
});

/** Result for the other side. */
export const oppositeOutcome = (outcome: number): number =>
  outcome === Outcome.WIN ? Outcome.LOSS : outcome === Outcome.LOSS ? Outcome.WIN : outcome;
