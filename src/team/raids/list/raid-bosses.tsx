import { showDrops } from '../../../dungeon/drops/show-drops';
import { raidPictureUrl } from '../../../dungeon/places/place-scene';
import { type FubenRow, fubenBossTable } from '../../../dungeon/tables';
import { make } from '../../../engine/make';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Poster } from '../../../ui/kit/poster';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';

const ROW_HEIGHT = 206;
/** Maximum height of a boss in his cell, without headgear. */
const MAX_FIGURE_HEIGHT = 112;
const MAX_FIGURE_WIDTH = 160;
/** Vertical position of the feet. */
const FEET_Y = 138;

const Boss = ({ id }: { id: string }) => {
  const row = fubenBossTable.get(id);
  const figure = UISpineComp.create();
  const stage = make(Box, { style: { height: FEET_Y + 6, width: '100%' } });
  stage.node.addChild(figure.node);
  figure.style = { position: 'absolute', left: '50%', top: FEET_Y, width: 0, height: 0 };
  figure.play(`monster/${row?.model}`, 'idle', () =>
    figure.node.scale.set(
      Math.min(
        1.4 * (row?.scale || 1),
        MAX_FIGURE_HEIGHT / figure.getModelHeight(),
        MAX_FIGURE_WIDTH / figure.getModelWidth(),
      ),
    ),
  );
  return (
    <Column
      name={`boss${id}`}
      align="center"
      gap={8}
      style={{ flexGrow: 1, flexBasis: 0, minWidth: 0 }}
      onTap={() => LayerManager.showDlgById(DialogName.TeamFubenBossShowDlg, row)}
    >
      {stage}
      <Row gap={8} justify="center" style={{ alignSelf: 'stretch' }}>
        <Label look="heavy" text={row?.name ?? ''} fit />
        <Icon icon="view" size={28} />
      </Row>
    </Column>
  );
};

/** Row with the bosses of a raid and the dungeon rewards. A tap opens the details. */
export const RaidBosses = ({ row }: { row: FubenRow }) => (
  <Row name="bosses" skin="sunk" gap={8} style={{ height: ROW_HEIGHT, paddingHorizontal: 12 }}>
    <Poster src={raidPictureUrl(row.subTypeImg)} style={{ left: 6, right: 6, top: 6, height: FEET_Y + 14 }} />
    {row.boss.map((entry) => (
      <Boss id={entry.split(',')[0]!} />
    ))}
    <Column
      name="btnRewards"
      align="center"
      gap={8}
      style={{ flexGrow: 1, flexBasis: 0, minWidth: 0 }}
      onTap={() => showDrops(row.boss.at(-1)!.split(',')[0]!, true)}
    >
      <Row justify="center" style={{ height: FEET_Y + 6 }}>
        <Icon icon="chestClosed" size={104} />
      </Row>
      <Label look="heavy" text="Dungeon rewards" fit />
    </Column>
  </Row>
);
