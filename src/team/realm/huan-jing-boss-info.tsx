/*
 * Shows which enemies stand on a floor, with a portrait and count for each kind and the figure and
 * stats of the chosen one. `refresh` groups the floor's enemies by kind and selects the first; a
 * tap on a portrait calls `selectKind` again with the same groups and another position. The groups
 * aren't stored in the dialog but live on in the tap handlers of the portraits.
 */
import { monsterPortraitUrl } from '../../core/content/monster-head';
import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Heading } from '../../ui/kit/panel';
import { Portrait } from '../../ui/kit/portrait';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { Stage } from '../../ui/kit/showcase/stage';
import { type QualityId, textColor } from '../../ui/kit/theme';
import { creatureTable } from '../../world/things/tables';
import type { HuanJingModel } from './huanjing-manager';

interface EnemyKind {
  id: string;
  count: number;
  /**
   * Stats by position: health, lowest and highest attack, armor, dodge, critical.
   */
  values: readonly number[];
}

const stageLights: readonly QualityId[] = [4, 3, 5, 2];

/** Dialog with the enemies on a floor of the illusion realm, and their stats. */
export class HuanJingBossInfo extends BaseDialog<HuanJingModel> {
  override kind = 'popup' as const;
  private readonly stage = new Stage();
  private readonly heads = make(Row, { gap: 22, justify: 'center' });
  private readonly attributes = new Bonuses();

  view = () => (
    <Popup
      title="Enemies"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ gap: 14, padding: 24, alignItems: 'stretch' }}
    >
      <Column style={{ height: 420 }}>{this.stage}</Column>
      {this.heads}
      <Heading text="Attribute" />
      {this.attributes}
    </Popup>
  );

  override refresh(model?: HuanJingModel): void {
    const kinds = model ? enemyKindsOf(model) : [];
    // `selectKind` needs an existing position, so a missing model or an empty floor selects
    // nothing.
    if (kinds.length > 0) this.selectKind(kinds, 0);
  }

  private selectKind(kinds: readonly EnemyKind[], chosen: number): void {
    const { id, values } = kinds[chosen]!;
    // An id without a table row gives an empty name instead of an error.
    const { name = '', resId = '' } = creatureTable.get(id) ?? {};
    const note = `Enemy ${chosen + 1} of ${kinds.length}`;
    const quality = stageLights[chosen % stageLights.length]!;
    this.stage.show({ name, model: `monster/${resId}`, picture: '', quality, state: 'owned', note });
    // All portraits are rebuilt with each choice, which moves the highlight to the chosen one.
    this.heads.replaceChildren(
      kinds.map((kind, i) => (
        <Column name={`kind${i + 1}`} align="center" gap={8} onTap={() => this.selectKind(kinds, i)}>
          <Box {...(i === chosen && { skin: 'rowOwn' })} style={{ padding: 6 }}>
            <Portrait size={84} color="Violet" src={monsterPortraitUrl(creatureTable.get(kind.id)?.monsteHead)} />
          </Box>
          <Label look="small" color={textColor.vellum.muted} text={`×${kind.count}`} />
        </Column>
      )),
    );
    // Stats missing at the end of the list count as 0. Dodge and critical are shown as they come,
    // as percentages, while the others are rounded to whole numbers first.
    const [health = 0, low = 0, high = 0, armor = 0, dodge = 0, critical = 0] = values;
    const whole = (value: number) => MyUtils.formatNum2(Math.round(value));
    this.attributes.list = [
      { name: 'Health:', now: whole(health) },
      { name: 'Attack:', now: `${whole(low)}–${whole(high)}` },
      { name: 'Armor:', now: whole(armor) },
      { name: 'Dodge:', now: `${dodge}%` },
      { name: 'Critical:', now: `${critical}%` },
    ];
  }
}

/** Groups the enemies by kind, with the count of each kind. */
function enemyKindsOf({ nextTempData: { monsterArr, monsterAttr } }: HuanJingModel): EnemyKind[] {
  // A map keeps the order of first appearance, so the ids a, b, a give a ×2, then b ×1.
  const kinds = new Map<string, EnemyKind>();
  for (const [i, id] of monsterArr.entries()) {
    // The stats lie at the same position as the enemy's id. Those of the first enemy of a kind
    // stand for the whole kind; later ones only raise the count.
    const { count = 0, values = monsterAttr?.[i] ?? [] } = kinds.get(id) ?? {};
    kinds.set(id, { id, count: count + 1, values });
  }
  return [...kinds.values()];
}
