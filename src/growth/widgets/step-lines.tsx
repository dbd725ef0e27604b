import { Column, Row } from '../../ui/kit/box';
import { Rate } from '../../ui/kit/rate';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';

/** Width of the column with the level. Icons below it stand in the middle of the same width. */
export const RATE_WIDTH = 108;
const TAG_PATTERN = /<[^>]*>/g;
const NUMBER_PATTERN = /[\d.,]*\d(?: ?%| s\b)?/g;
const TAG_OR_NUMBER = new RegExp(`${TAG_PATTERN.source}|${NUMBER_PATTERN.source}`, 'g');

/** Marks the numbers in the next sentence green that differ from those in the current one. */
export function markChanges(now: string, next: string): string {
  const before = now.replace(TAG_PATTERN, '').match(NUMBER_PATTERN) ?? [];
  let i = 0;
  return next.replace(TAG_OR_NUMBER, (part) =>
    part.startsWith('<') || part === before[i++] ? part : `<color=${textColor.vellum.good}>${part}</color>`,
  );
}

const EffectLine = ({ rate, look, text }: { rate: string; look: 'full' | 'part' | 'none'; text: string }) => (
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
  /** Effect at the current level; `undefined` before the first level. */
  now?: string;
  /** Effect at the next level; `undefined` at the highest one. */
  next?: string;
}

/** Effect at the current level, and below it the same sentence for the next level. */
export const StepLines = ({ level, most, now, next }: StepLinesProps) => (
  <Column gap={18} style={{ alignSelf: 'stretch' }}>
    {now && <EffectLine rate={`Lv ${level}/${most}`} look={next ? 'part' : 'full'} text={now} />}
    {next && (
      <EffectLine
        rate={level ? `Lv ${level + 1}/${most}` : 'Next Lv'}
        look="none"
        text={markChanges(now ?? '', next)}
      />
    )}
  </Column>
);
