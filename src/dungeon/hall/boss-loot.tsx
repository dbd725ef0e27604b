import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { uiServices } from '../../ui/services';
import { fubenBossTable } from '../tables';
import { bossesInSight } from './bosses-in-sight';

const CELL = 78;
const BEST = 2;

const cellFor = ([tempId]: readonly [string, string]) => {
  const cell = uiServices.createItemCell(CELL);
  cell.init({ tempId });
  return cell;
};

/** The best that each of them leaves, right below his feet. */
export const BossLoot = ({ bosses }: { bosses: readonly string[] }) => (
  <Row skin="sunk" gap={6} style={{ height: 140, paddingHorizontal: 8 }}>
    {bossesInSight(bosses).map((id) => {
      const { name = '', drops = [] } = fubenBossTable.get(id ?? '') ?? {};
      return (
        <Column align="center" gap={9} style={{ flexGrow: 1, flexBasis: 0, minWidth: 0 }}>
          <Label look="heavy" text={name} fit />
          <Row gap={8}>{drops.slice(0, BEST).map(cellFor)}</Row>
        </Column>
      );
    })}
  </Row>
);
