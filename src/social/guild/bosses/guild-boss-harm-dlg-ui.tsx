/*
 * Shows who did how much damage to one boss on the first tab, and the single attacks on the
 * second. The ranking arrives ready in the parameters, while the attacks are requested when the
 * dialog is refreshed and come in later. Both lists are always filled regardless of the tab;
 * `showTab` only decides which is visible and whether the notice for an empty list takes its
 * place. The map id is remembered, since a tap on a row's info button needs it to ask for that
 * member's characters.
 */
import { MyUtils } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { type Answers, MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { type RequestSender, sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { EmptyState } from '../../../ui/kit/panel';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { DataItemComponent, DataItemLayout } from '../../../ui/widgets/data-item-layout';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { type Hunter, hunterPerson } from './best-hunters';
import { type DamageRank, DamageRow } from './damage-row';
import { attackText, type BossAttack } from './last-attacks';
import { bossTable } from './tables';

interface DamageParams {
  /** Ranking of the members by their damage. */
  msg: Answers[275];
  mapId: string;
  /** Tab to open: 0 for the ranking, 1 for the attacks. */
  tab?: number;
}

const TEXT_WIDTH = 640;

class AttackRow extends DataItemComponent<BossAttack> {
  private readonly txtWhat = make(RichText, { maxWidth: TEXT_WIDTH });

  constructor(node?: Node) {
    super(node);
    this.style = { paddingVertical: 6 };
    this.append(this.txtWhat);
  }

  override setData(blow: BossAttack): void {
    this.txtWhat.text = attackText(blow);
  }
}

/**
 * The damage goes into `power`, the number that the row displays, and the fighting strength into
 * the note. A member with score 165,300 and fight 23,100 thus ranks with 165,300. The fields after
 * the spread override those of `hunterPerson`.
 */
const damageRankOf = (hunter: Hunter): DamageRank => ({
  ...hunterPerson(hunter),
  id: hunter.id,
  rank: hunter.rank,
  power: hunter.score,
  isOwn: hunter.id === GlobalData.selfId,
  note: `Power ${MyUtils.formatNum(hunter.fight)}`,
});

/** Dialog with the damage of each member to a guild boss, and with all attacks. */
export class GuildBossHarmDlgUI extends BaseDialog<DamageParams> {
  private mapId = '';
  private readonly txtBoss = make(Label, { look: 'caption', color: textColor.vellum.muted, align: 'center' });
  private readonly ranking = new List({
    name: 'ranking',
    gap: 12,
    makeRow: () => make(DamageRow, { onAsk: (id, button) => this.showRoles(id, button) }),
  });
  private readonly record = new DataItemLayout<BossAttack>({ name: 'record', gap: 6, cell: AttackRow });
  private readonly emptyState = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="guild" text="Nobody has fought this boss yet." />,
  });
  private readonly tabs = make(Tab, { tabs: ['Rank', 'Record'] });

  view = () => (
    <DialogFrame
      title="DMG Stats"
      tabs={this.tabs}
      pageStyle={{ gap: 12, paddingTop: 24 }}
      onClose={this.onClickCloseBtn}
    >
      {[this.txtBoss, this.ranking, this.record, this.emptyState]}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler((tab) => this.showTab(tab));
  }

  override refresh(params?: DamageParams): void {
    // A refresh without parameters keeps the boss and the lists that are already there.
    if (!params) return;
    const { msg, mapId, tab = 0 } = params;
    this.mapId = mapId;
    this.txtBoss.text = `Guild boss: ${bossTable.get(mapId)?.name ?? ''}`;
    this.ranking.setData(msg.arenaRankPlayer.map(damageRankOf));
    // Clears the attacks on the previous boss, which would otherwise stand under the new name
    // until the answer arrives.
    this.record.bindDatas([]);
    // Comes after both lists are set, because `showTab` judges by their lengths whether there is
    // anything to show.
    this.tabs.selectIndex = tab;
    queryServer(this, MsgId.C2S_276, { str: mapId }, ({ logs }) => {
      // The log runs from the oldest attack to the latest, so it is turned round to put the latest
      // on top. `toReversed` makes a copy and leaves the answer as it is.
      this.record.bindDatas(logs.toReversed());
      // Judges the empty state again now that the attacks are known. It takes the tab selected at
      // this moment, as the player may have switched since the request.
      this.showTab(this.tabs.selectIndex);
    });
  }

  private showTab(tab: number): void {
    const lists = [this.ranking, this.record];
    for (const [i, list] of lists.entries()) list.visible = i === tab;
    // An index without a list counts as empty too: its length is undefined, so the notice appears.
    this.emptyState.visible = !lists[tab]?.dataList.length;
  }

  private showRoles(id: string, button: RequestSender): void {
    // `str1` is the boss's map and `str2` the member. The dialog opens only once the answer is
    // there.
    sendRequest(button, MsgId.C2S_281, { str1: this.mapId, str2: id }, (msg) =>
      LayerManager.showDlgById(DialogName.GuildRoleDlgUI, { msg, isShowHurt: true }),
    );
  }
}
