import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Chip } from '../../ui/kit/chip';
import { Head, type Person } from '../../ui/kit/head';
import { Label } from '../../ui/kit/label';
import { VocationSign } from '../../ui/kit/vocation-sign';

interface FighterCardProps {
  who: Person;
  /** Green: the player himself, or whoever else the card is good news for. */
  isOwn?: boolean;
  /** Stands before his level. */
  levelMark?: string;
  /** What there is to say of him. */
  children?: Child;
}

/** Who has fought, and below him what it has brought or cost. */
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
