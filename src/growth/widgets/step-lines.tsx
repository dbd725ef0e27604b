import { Column, Row } from '../../ui/kit/box';
import { Rate } from '../../ui/kit/rate';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';

/** Of the column that says the level; signs below it stand in its middle, too. */
export const RATE_WIDTH = 108;
const TAG = /<[^>]*>/g;
const NUMBER = /[\d.,]*\d(?: ?%| s\b)?/g;
const TAG_OR_NUMBER = new RegExp(`${TAG.source}|${NUMBER.source}`, 'g');

/** The next sentence with the numbers in green that it has not in common with the one before. */
export function markChanges(now: string, next: string): string {
  const before = now.replace(TAG, '').match(NUMBER) ?? [];
  let i = 0;
  return next.replace(TAG_OR_NUMBER, (part) =>
    part.startsWith('<') || part === before[i++] ? part : `<color=${textColor.vellum.good}>${part}</color>`,
  );
}

const Line = ({ rate, look, text }: { rate: string; look: 'full' | 'part' | 'none'; text: string }) => (
  <Row gap={14} align="flex-start">
    <Row justify="center" style={{ width: RATE_WIDTH, paddingTop: 2 }}>
      <Rate look={look} text={rate} style={{ position: 'relative', right: 0, bottom: 0 }} />
    </Row>
    <RichText text={text} style={{ flexGrow: 1, flexBasis: 0 }} />
  </Row>
);

interface StepLinesProps {
  level: number;
  most: number;
  /** What it does now; nothing before the first level. */
  now?: string;
  /** What the next level would do; nothing at the highest. */
  next?: string;
}

/** What something does now, and below it the same sentence as the next level makes it. */
export const StepLines = ({ level, most, now, next }: StepLinesProps) => (
  <Column gap={18} style={{ alignSelf: 'stretch' }}>
    {now && <Line rate={`Lv ${level}/${most}`} look={next ? 'part' : 'full'} text={now} />}
    {next && (
      <Line rate={level ? `Lv ${level + 1}/${most}` : 'Next Lv'} look="none" text={markChanges(now ?? '', next)} />
    )}
  </Column>
);
