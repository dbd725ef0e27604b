import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Checkbox } from '../../ui/kit/form';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Portrait } from '../../ui/kit/portrait';
import { wear } from '../../ui/kit/skin';
import { textColor } from '../../ui/kit/theme';
import { ListItem } from '../../ui/widgets/list-item';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { zoneTable } from '../../world/maps/map-tables';
import { isAwake, type RareBoss } from '../rare/boss-manager';
import { headOf } from '../rare/rare-boss-row';

const TOUCH = 60;
const { good, bad, muted } = textColor.vellum;

/** A rare boss for whom he may leave his monsters. */
export class HuntedBossRow extends ListItem<RareBoss> {
  /** Tells whether he is chosen by now. */
  onChoose: (boss: RareBoss, isChosen: boolean) => boolean = () => false;
  onDrops?: (boss: RareBoss) => void;
  private readonly head = make(Portrait, { name: 'img_head', size: 76, ring: 'hardRing' });
  private readonly txtLeader = make(Label, { name: 'txtLeader', look: 'heavy', fit: true });
  private readonly mapName = make(Label, { name: 'mapName', look: 'caption', color: muted, fit: true });
  private readonly txtLevel = make(Label, { name: 'txt_lv', look: 'caption' });
  private readonly txtCdt = make(TimerComp, { name: 'txtCdt', look: 'heavy' });
  private readonly toggle = make(Checkbox, { name: 'Toggle', onChange: (on: boolean) => this.choose(on) });

  constructor(node?: Node) {
    super(node);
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
      style={{ width: 48, height: TOUCH }}
      onTap={() => this.dataSource && this.onDrops?.(this.dataSource)}
    >
      <Icon icon="chestClosed" size={44} />
    </Row>,
    this.toggle,
  ];

  protected override updateByDataSource(): void {
    const { dataSource: boss } = this;
    if (!boss) return;
    const { config, monsterConfig, time } = boss;
    const awake = isAwake(boss);
    this.head.color = awake ? 'Violet' : 'Ink';
    this.head.src = headOf(monsterConfig.monsteHead);
    this.head.node.alpha = awake ? 1 : 0.55;
    this.txtLeader.text = monsterConfig.name;
    this.mapName.text = zoneTable.get(config.mapId)?.name ?? '';
    this.txtLevel.text = `Rec. Lv: ${config.openLv}`;
    this.txtLevel.color = GlobalData.playerData.level >= config.openLv ? good : bad;
    this.txtCdt.color = awake ? good : bad;
    this.txtCdt.init('{0}', 'Refreshed', undefined, () => this.updateByDataSource());
    this.txtCdt.startTimer(awake ? 0 : time - SvrTimeUtils.svrCurTime);
    this.mark(GlobalData.playerData.tuoGuanBossIds.includes(config.monConfig));
  }

  private choose(on: boolean): void {
    if (this.dataSource) this.mark(this.onChoose(this.dataSource, on));
  }

  private mark(isChosen: boolean): void {
    wear(this, isChosen ? 'rowOwn' : 'row');
    this.toggle.on = isChosen;
  }
}
