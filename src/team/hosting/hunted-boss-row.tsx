import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Checkbox } from '../../ui/kit/form';
import { Icon } from '../../ui/kit/icon';
import { setSkin } from '../../ui/kit/skin';
import { BossLine } from '../rare/boss-line';
import type { RareBoss } from '../rare/boss-manager';

const TOUCH_HEIGHT = 60;

/** Row for a rare boss that the player can select for AFK hunting. */
export class HuntedBossRow extends BossLine {
  /** Called when the player taps the checkbox. Returns whether the boss is selected afterwards. */
  onChoose: (boss: RareBoss, isChosen: boolean) => boolean = () => false;
  onDrops?: (boss: RareBoss) => void;
  protected override readonly levelWord = 'Rec. Lv:';
  private readonly toggle = make(Checkbox, { name: 'Toggle', onChange: (on: boolean) => this.handleToggle(on) });

  constructor(node?: Node) {
    super(node);
    this.head.size = 76;
    this.style = { height: 104, alignItems: 'center', gap: 12, paddingLeft: 14, paddingRight: 16, paddingBottom: 4 };
  }

  view = () => [
    this.head,
    <Column grow={1} gap={7} style={{ flexBasis: 0 }}>
      {this.txtLeader}
      <Row gap={10}>{[this.mapName, this.txtLevel]}</Row>
    </Column>,
    this.txtCdt,
    <Row
      name="btn_reward"
      justify="center"
      style={{ width: 48, height: TOUCH_HEIGHT }}
      onTap={() => this.dataSource && this.onDrops?.(this.dataSource)}
    >
      <Icon icon="chestClosed" size={44} />
    </Row>,
    this.toggle,
  ];

  protected override updateByDataSource(): void {
    const { dataSource: boss } = this;
    if (!boss) return;
    this.showBoss(boss);
    this.setSelected(GlobalData.playerData.tuoGuanBossIds.includes(boss.config.monConfig));
  }

  private handleToggle(on: boolean): void {
    if (this.dataSource) this.setSelected(this.onChoose(this.dataSource, on));
  }

  private setSelected(isChosen: boolean): void {
    setSkin(this, isChosen ? 'rowOwn' : 'row');
    this.toggle.on = isChosen;
  }
}
