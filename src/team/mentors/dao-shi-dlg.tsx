/*
 * Presents one mentor identity at a time: its emblem over a road, the title it earns, its
 * activation and its tasks, with a shelf below for choosing another. shownIndex holds the choice;
 * refresh sets it on opening, a tap on the shelf changes it, and draw rebuilds the changing parts
 * from DaoShiManager. Claims and activations go out as C2S_1061 with a task id. The manager
 * announces new task states with DAOSHIINFO_UP, which leads back to draw, so the dialog keeps no
 * task state of its own.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { taskOfCountedRow } from '../../hud/tasks/counted-tasks';
import { getCfgById } from '../../items/model/item-rows';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Drawing } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { RichText } from '../../ui/kit/rich-text';
import { Scene } from '../../ui/kit/scene';
import { Seal } from '../../ui/kit/seal';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { type PlayerLook, UserModelComp } from '../../ui/model/user-model-comp';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { stateOf } from '../../ui/rewards/gift-state';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { DaoShiManager, type MentorTask } from './dao-shi-manager';
import { identityEmblems } from './identity-emblems';
import { mentorRoad, ROAD_SIZE } from './road';
import { type IdentityRow, identityTable, mentorTextTable, rewardGroup } from './tables';

const STAGE_HEIGHT = 400;
const EMBLEM_SIZE = 168;
/**
 * Also used for the centre of the rays: 84 plus half of 168 puts it at 168, the middle of the
 * emblem.
 */
const EMBLEM_TOP = 84;
/** Height that is left for the tasks on the lowest screen. */
const TASK_LIST_HEIGHT = 400;
const SMALL_EMBLEM_SIZE = 84;
/** Positions of the mentor and a newcomer. The mentor goes ahead. */
const figurePositions = [
  { x: 536, y: 352, size: 1.62 },
  { x: 122, y: 362, size: 1.3 },
] as const;
/** Look of the newcomer. */
const newcomer: PlayerLook = { playerMsg: { race: 2, vocation: 5 } };
/** Index of the last identity. It unlocks when the six before it are activated. */
const LAST_IDENTITY = 6;
const { vellum } = textColor;

const manager = () => DaoShiManager.getInstance();

const Emblem = ({ at, size, isPale }: { at: number; size: number; isPale: boolean }) => {
  // There is no fallback, so each index passed as `at` needs an entry in identityEmblems.
  const [icon, ground] = identityEmblems[at]!;
  const face = make(Medallion, { size, ground, icon });
  face.node.alpha = isPale ? 0.45 : 1;
  return face;
};

/** Dialog with the player's mentor identities, their titles, and the tasks for both. */
export class DaoShiDlg extends BaseDialog<number> {
  private shownIndex = 0;
  private readonly scene = new Scene();
  /** Holds the two figures, at the lower edge of the picture. */
  private readonly ground = make(Box, { style: { position: 'absolute', left: 0, bottom: 0, width: 0, height: 0 } });
  /**
   * Same order as figurePositions: the mentor is at 0, the newcomer at 1. refresh relies on that.
   */
  private readonly walkers = figurePositions.map(() => new UserModelComp());
  private readonly emblem = make(Row, {
    justify: 'center',
    style: { position: 'absolute', left: 0, right: 0, top: EMBLEM_TOP },
  });
  private readonly numTxt = make(RichText, { name: 'numTxt', look: 'plate', ground: 'ink' });
  private readonly plaque = new Plaque();
  private readonly gains = make(Row, { gap: 12 });
  /** Says that activating an identity is free, and what it brings. Hidden for the last one, which unlocks nothing. */
  private readonly offer = make(Label, {
    look: 'small',
    color: vellum.muted,
    align: 'center',
    style: { marginTop: -4, marginBottom: -4 },
  });
  private readonly list = new List<TaskRow, Task>({
    name: 'list',
    gap: 10,
    makeRow: () =>
      make(TaskRow, {
        compact: true,
        marksItems: true,
        onClaim: ({ id }, button) => sendRequest(button, MsgId.C2S_1061, { str: id }),
      }),
    style: { flexBasis: TASK_LIST_HEIGHT, flexShrink: 1 },
  });
  private readonly shelf = make(Row, { justify: 'space-between', style: { marginTop: 4, paddingHorizontal: 4 } });

  view = () => (
    <DialogFrame
      title="Mentor"
      onClose={this.onClickCloseBtn}
      onRules={() => this.onRuleBtnEvent('daoshi')}
      pageStyle={{ gap: 14 }}
    >
      <Column style={{ flexGrow: 1, flexBasis: STAGE_HEIGHT + 48 }}>
        <Box grow={1}>
          {[this.scene, this.ground, this.emblem]}
          <Row
            skin="pill"
            gap={8}
            style={{ position: 'absolute', left: 14, top: 14, height: 44, paddingHorizontal: 16 }}
          >
            <Icon icon="befriend" size={32} />
            {this.numTxt}
            <Label look="plate" color={textColor.ink.text} text="Friendship Tokens" />
          </Row>
        </Box>
        {this.plaque}
      </Column>
      {[this.gains, this.offer, this.list, this.shelf]}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    for (const [i, { node }] of this.walkers.entries()) {
      const { x, y, size } = figurePositions[i]!;
      this.ground.node.addChild(node);
      // The ground box has no size and sits at the lower edge, so offsets from it are negative: y
      // 352 becomes -48, which is 48 above the edge. The figures thus keep their height above the
      // edge when the picture grows.
      node.position.set(x, y - STAGE_HEIGHT);
      node.scale.set(size);
    }
    // Unlocking depends on the player's level as well as on tasks, so a change of net_lv redraws
    // too.
    drawnBy(this, () => this.draw(), { on: [EventType.DAOSHIINFO_UP], attributes: [NET_ATT.net_lv] });
  }

  override refresh(tab = 0): void {
    // An unlocked last identity takes precedence over the requested tab. Otherwise the tab is held
    // to what the level unlocks: tab 4 with three unlocked identities gives index 2, and with none
    // unlocked Math.max keeps the index at 0.
    this.shownIndex = manager().getFubenTypeOpen() ? LAST_IDENTITY : Math.min(tab, Math.max(0, manager().typelv() - 1));
    this.walkers[0]!.showPlayer();
    this.walkers[1]!.showPlayer(newcomer);
    this.draw();
  }

  private draw(): void {
    const { shownIndex: shown } = this;
    const identity = identityTable.all()[shown];
    // An index without a table row leaves the previous content in place.
    if (!identity) return;
    manager().curMapIdx = shown;
    const { yqMoneyNum, yqMoneyNumMax } = manager();
    const text = yqMoneyNum < yqMoneyNumMax ? LanguageConst.daoshi1 : LanguageConst.daoshi2;
    this.numTxt.text = StringUtils.formatStr(text, yqMoneyNum, yqMoneyNumMax);
    const tasks = manager().tasksOf(identity.id);
    const find = (group: number) => manager().getMapGroupData(tasks, group);
    // The first task of the group areaAward stands for the activation itself. The manager counts
    // an identity as active once such a task has passed.
    const [self] = find(rewardGroup.areaAward);
    // Any state but 'open' lights the rays, so they show from the moment the activation can be
    // claimed.
    this.drawRoad(stateOf(self?.status) !== 'open');
    this.emblem.replaceChildren(<Emblem at={shown} size={EMBLEM_SIZE} isPale={false} />);
    Object.assign(this.plaque, { text: identity.name, note: 'Mentor identity' });
    this.drawGains(self, find(rewardGroup.roleAward)[0]);
    // The filter keeps the manager's order, in which claimable tasks come first.
    this.list.setData(
      find(rewardGroup.listAward).map((task) => ({
        ...taskOfCountedRow(task, task.status, manager().taskProgress(task.id), () => this.close()),
        items: task.awards,
      })),
    );
    // visibleIdentities is cut at the end only, so i is also the index in identityTable and can
    // serve as shownIndex.
    this.shelf.replaceChildren(this.visibleIdentities.map((row, i) => this.makeIdentityStep(row, i)));
  }

  /** Identities that the player can see. The last one is hidden until it can be unlocked. */
  private get visibleIdentities(): readonly IdentityRow[] {
    // With undefined as its end, slice returns all rows; with 6 it returns indexes 0 to 5.
    return identityTable.all().slice(0, manager().getFubenTypeOpen() ? undefined : LAST_IDENTITY);
  }

  private drawRoad(isLit: boolean): void {
    // Goes from 0 at the first identity to 1 at the last, and moves the road through the picture.
    // If the road is 600 taller than the scene, index 0 puts it at y -600 and shows its lower end,
    // index 3 puts it at -300, and index 6 at 0, which shows its top.
    const part = this.shownIndex / LAST_IDENTITY;
    this.scene.makeDrawing = (width, height): Drawing => [
      { x: (width - ROAD_SIZE.width) / 2, y: -(ROAD_SIZE.height - height) * (1 - part), parts: mentorRoad },
      ...(isLit
        ? [{ d: raysPath(width / 2, EMBLEM_TOP + EMBLEM_SIZE / 2, 18, width), fill: '#FFF1C4', alpha: 0.14 }]
        : []),
    ];
  }

  /**
   * Rebuilds the title card and the activation button from the two tasks. Either task is undefined
   * when its group is empty, and the tap handler of its button then sends nothing.
   */
  private drawGains(self?: MentorTask, title?: MentorTask): void {
    const [state, titleState] = [stateOf(self?.status), stateOf(title?.status)];
    const [item = ''] = title?.awards[0] ?? [];
    const { done, need } = title
      ? taskOfCountedRow(title, title.status, manager().taskProgress(title.id), () => this.close())
      : { done: 0, need: 0 };
    this.offer.visible = state === 'claimable' && !manager().getFubenTypeOpen();
    this.offer.text = manager().isMentor
      ? 'Activating is free. Activate all six to unlock a seventh.'
      : 'Activating is free: you then earn tokens with newcomers.';
    const cells = make(GiftCells, { size: 76, items: item ? [[item, 1]] : [] });
    // Makes the button for either task. It is active only while the task is claimable; otherwise a
    // refused tap shows the unlock tip. `done` goes along with the request, and only the
    // activation passes one, to open the reward dialog.
    const claim = (name: string, text: string, task: MentorTask | undefined, done?: () => void) => {
      const button = make(Button, {
        name,
        text,
        look: 'primary',
        grow: 1,
        active: stateOf(task?.status) === 'claimable',
      });
      button.onTap = () => task && sendRequest([button, this], MsgId.C2S_1061, { str: task.id }, done);
      button.onRefuse = () => MsgManager.showText(mentorTextTable.get('IdentityUnlockTips')?.value[0] ?? '');
      if (button.active) button.children = <Seal count={0} />;
      return button;
    };
    // For an activated identity the second child is false, so the growing title card has the row
    // to itself.
    this.gains.replaceChildren([
      <Row skin="row" gap={14} grow={1} style={{ height: 104, paddingHorizontal: 14, paddingBottom: 4 }}>
        {cells}
        <Column gap={6} grow={1} style={{ minWidth: 0 }}>
          <Label
            look="small"
            color={vellum.muted}
            text={titleState === 'open' ? `Title: ${done}/${need} tasks` : 'Title'}
          />
          <Label look="heavy" text={getCfgById(item)?.name ?? ''} fit />
        </Column>
        {titleState === 'claimed' ? (
          <Icon icon="done" size={44} />
        ) : (
          <Row style={{ width: 124 }}>{claim('img_title', 'Claim', title)}</Row>
        )}
      </Row>,
      state !== 'claimed' && (
        <Row style={{ width: 226 }}>{claim('btn_jh', 'Activate', self, () => this.showRewardDialog())}</Row>
      ),
    ]);
  }

  private showRewardDialog(): void {
    LayerManager.showDlgById(DialogName.DaoShiRewardDlg, this.shownIndex);
  }

  private makeIdentityStep({ id, name, tabUnlock }: IdentityRow, at: number) {
    // typelv counts the identities whose level is reached, so 3 opens the indexes 0 to 2. This
    // holds as long as the table is ordered by rising tabUnlock.
    const isOpen = at < manager().typelv();
    const isShown = at === this.shownIndex;
    const choose = () => {
      if (isOpen) {
        // Followed by draw and not by refresh, which would choose the index anew from its tab
        // parameter.
        this.shownIndex = at;
        this.draw();
      } else MsgManager.showText(StringUtils.formatStr(LanguageConst.daoshi4, tabUnlock));
    };
    return (
      <Column name={`identity${at + 1}`} align="center" gap={8} onTap={choose} isSelected={isShown}>
        <Box {...(isShown && { skin: 'rowOwn' })} style={{ padding: 4 }}>
          <Emblem at={at} size={SMALL_EMBLEM_SIZE} isPale={!isOpen} />
          {isOpen && manager().isRedPoint(manager().tasksOf(id)) && <Seal count={0} />}
        </Box>
        <Label
          look="small"
          color={isOpen ? (isShown ? vellum.text : vellum.muted) : vellum.bad}
          text={isOpen ? name : `Lv ${tabUnlock}`}
        />
      </Column>
    );
  }
}
