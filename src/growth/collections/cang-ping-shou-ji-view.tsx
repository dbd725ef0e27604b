/*
 * Lists the rewards of one type with the player's progress and lets him claim them. A claim sends
 * a request, and its answer goes out as `CANGPIN_SHOUJI_CHANGE`. The list is redrawn, and the
 * panel with the items opened, on `CANGPIN_SHOUJI_UPDATE`. `refresh` has to store the params
 * before it calls `draw`, which reads the type from them.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { Label } from '../../ui/kit/label';
import { PopManager } from '../../ui/popups/pop-manager';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { CangManager } from './cang-manager';
import type { CangPinView } from './cang-pin-view';
import { type CardRewardRow, cardRewardTable } from './card-tables';
import { rewardProgressOf } from './cards';
import { PageHead } from './page-head';

interface Params {
  type: number;
  parentComp: CangPinView;
}

/**
 * The index is the `type` of the rewards: 1 gives "Lv Rewards".
 */
const rewardListTitles = ['Quantity Rewards', 'Lv Rewards', 'Star Rank Rewards'];

function taskOf({ id, name, items, count }: Readonly<CardRewardRow>): Task {
  // Without a record the progress is 0 with status 0, so a reward not yet begun still gets its
  // row.
  const { num, status } = rewardProgressOf(id);
  return {
    id,
    text: name,
    state: boxStateOf(status),
    done: num,
    need: count,
    items: items.map(([item = '', amount = '1']) => [item, amount] as const),
  };
}

/** Page with the rewards for the number of cards, their levels, or their stars. */
export class CangPingShouJiView extends BaseView<Params> {
  private readonly title = make(Label, { look: 'heading', style: { marginLeft: 6 } });
  private readonly list = new List<TaskRow, Task>({
    name: 'rewards',
    makeRow: () =>
      make(TaskRow, {
        onClaim: ({ id }, button) =>
          sendRequest(button, MsgId.C2S_85, { str: id }, (answer) =>
            EventCenter.instance.emit(EventType.CANGPIN_SHOUJI_CHANGE, answer),
          ),
      }),
  });
  private params?: Partial<Params>;

  view = () => {
    this.style = { flexGrow: 1, flexDirection: 'column', gap: 14 };
    return [<PageHead onBack={() => this.params?.parentComp?.showList()}>{this.title}</PageHead>, this.list];
  };

  override onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.CANGPIN_UPDATE, EventType.CANGPIN_SHOUJI_UPDATE] });
    this.on.addEvent(EventType.CANGPIN_SHOUJI_UPDATE, ({ id, status }) => {
      const items = cardRewardTable.get(id)?.items;
      // The event also comes when a reward becomes claimable, so the status is checked. A hidden
      // page opens no panel.
      if (items && boxStateOf(status) === 'claimed' && this.node.isShown) PopManager.showRewardPanel([...items]);
    });
  }

  override refresh(params: Partial<Params> = {}): void {
    this.params = params;
    const { type = 0 } = params;
    this.title.text = rewardListTitles[type]!;
    // The result isn't used: the call is made for its effect on the manager, and `draw` then asks
    // for the list without the second argument.
    CangManager.getInstance().getSjDataByIndex(type, true);
    this.draw();
    this.list.scrollTo(0);
  }

  private draw(): void {
    this.list.setData(
      CangManager.getInstance()
        .getSjDataByIndex(this.params?.type ?? 0)
        .map(taskOf),
    );
  }
}
