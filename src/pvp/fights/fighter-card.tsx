import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Chip } from '../../ui/kit/chip';
import { Head, type Person } from '../../ui/kit/head';
import { Label } from '../../ui/kit/label';
import { VocationSign } from '../../ui/kit/vocation-sign';

interface FighterCardProps {
  who: Person;
  /** Whether the card is green, for the player himself or for good news. */
  isOwn?: boolean;
  /** Text before the level. */
  levelMark?: string;
  /** Content below the fighter's name and level. */
  children?: Child;
}

/** Card of a fighter after a fight, with the changes that it has brought. */
export const FighterCard = ({ who, isOwn, levelMark = 'Lv.', children }: FighterCardProps) => {
  const head = make(Head, { size: 84 });
  head.show(who);
  return (
    <Column skin={isOwn ? 'rowOwn' : 'row'} gap={10} grow={1} style={{ padding: 16, paddingBottom: 18 }}>
      <Row gap={12}>
        {head}
        <Column gap={8} grow={1}>
          <Label look="heading" text={who.name} fit />
          <Row gap={6}>
            <VocationSign vocation={who.vocation} />
            <Chip text={`${levelMark}${who.level}`} />
          </Row>
        </Column>
      </Row>
      <Column gap={2}>{children}</Column>
    </Column>
  );
};
