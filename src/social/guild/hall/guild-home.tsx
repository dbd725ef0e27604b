/*
 * Lays out the guild's main page and feeds its parts from three sources: the guild record read
 * through GuildManager, the member roster, and the log. draw() pulls the record and redraws the
 * parts, while the members and entries setters are pushed from outside as answers arrive. Roster
 * and log are both kept, because the news needs the two together and they can come in either
 * order. The plaque's level and funds go through showLevel(), which also remembers them for the
 * level-up dialog.
 */
import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { Answers } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column } from '../../../ui/kit/box';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { Seal } from '../../../ui/kit/seal';
import { Plaque } from '../../../ui/kit/showcase/plaque';
import { textColor } from '../../../ui/kit/theme';
import { GuildManager } from '../guild-manager';
import { guildLevelTable } from '../tables';
import { CaptionedAmount } from './amount';
import { ChatGroup } from './chat-group';
import { GuildHall } from './guild-hall';
import { GuildNews } from './guild-news';
import type { GuildLogEntry } from './log';
import { NoticeBoard } from './notice-board';
import { Occasions } from './occasions';

/** Main page of the guild: its hall, the notice, today's events, and the latest news. */
export class GuildHome extends Column {
  readonly occasions = make(Occasions, {});
  private readonly chatGroup = make(ChatGroup, {});
  /**
   * Level and funds last shown on the plaque. They can be ahead of the guild record after
   * showRaisedLevel(), and openLevelUp() passes on these values, so the dialog agrees with the
   * page.
   */
  private familyLv = 0;
  private familyMoney = 0;
  private roster?: Answers[240];
  private log: readonly GuildLogEntry[] = [];
  private readonly hall = make(GuildHall, { style: { minHeight: 240 } });
  private readonly plaque = make(Plaque, { color: textColor.ink.gold });
  private readonly ready = make(Seal, {});
  private readonly corner = make(Column, {
    style: { position: 'absolute', right: 14, top: 16 },
    children: (
      <EdgeButton name="btnLvUp" icon="levelUp" text="Level Up" onTap={() => this.openLevelUp()}>
        {this.ready}
      </EdgeButton>
    ),
  });
  private readonly notice = make(NoticeBoard, {});
  private readonly tidings = make(GuildNews, {
    name: 'guildLog',
    onTap: () => LayerManager.instance?.showOrHideDlg(DialogName.GuildDongTaiDlg, 0),
  });

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 12;
  }

  view = () => [
    <Column grow={1}>{[this.hall, this.corner, this.plaque]}</Column>,
    this.notice,
    this.chatGroup,
    this.occasions,
    this.tidings,
  ];

  /** Redraws the page after a change of the guild's record. */
  draw(): void {
    const { lv = 0, money = 0, guildId = '' } = GuildManager.getGuildInfo();
    this.hall.guildId = guildId;
    this.corner.visible = GuildManager.isOfficer;
    this.showLevel(lv, money);
    this.notice.draw();
    // Has to come before the line count, which depends on whether the chat group is visible. The
    // new count takes effect when entries is next set, as the news reads it while showing its
    // lines.
    this.chatGroup.draw();
    // The buttons of the chat group take the space of one line.
    this.tidings.lineCount = this.chatGroup.visible ? 3 : 4;
    this.occasions.draw();
  }

  /** Shows a raised level at once, before the guild's record arrives. */
  showRaisedLevel(funds: number): void {
    // Adds one to the level on display, not to the record: with level 4 shown, the plaque changes
    // to 5 together with the given funds. The next draw() replaces both with the record's values.
    this.showLevel(this.familyLv + 1, funds);
  }

  set members(roster: Answers[240]) {
    this.roster = roster;
    this.hall.top = roster.top;
    // Shows the stored log again, so that lines drawn before the roster arrived can find the
    // portraits of their members.
    this.entries = this.log;
  }

  set entries(log: readonly GuildLogEntry[]) {
    this.log = log;
    this.tidings.show(log, this.roster?.list ?? []);
  }

  private showLevel(lv: number, money: number): void {
    this.familyLv = lv;
    this.familyMoney = money;
    const { bangpaiName = '', count = 0 } = GuildManager.getGuildInfo();
    // A level without a row in the table gets a cost of 0. The funds then appear as a plain
    // amount, without a slash and a target.
    const { maxCount = 0, cost = 0 } = guildLevelTable.get(lv) ?? {};
    Object.assign(this.plaque, { text: bangpaiName, note: `Lv ${lv}` });
    const funds = MyUtils.formatNum2(money);
    this.plaque.facts = [
      { icon: 'friends', text: <CaptionedAmount caption="Members" text={`${count} / ${maxCount}`} /> },
      {
        icon: 'guildFunds',
        text: <CaptionedAmount caption="Funds" text={cost ? `${funds} / ${MyUtils.formatNum2(cost)}` : funds} />,
      },
    ];
    // The check for a cost above 0 keeps the seal hidden where there is no price, since any funds
    // would reach 0. With a cost of 5000, funds of exactly 5000 are enough.
    this.ready.visible = cost > 0 && money >= cost;
  }

  private openLevelUp(): void {
    const { familyLv, familyMoney } = this;
    LayerManager.instance?.showOrHideDlg(DialogName.GuildUpLvUI, { familyLv, familyMoney });
  }
}
