import { AudioManager } from '../../core/audio-manager';
import { EventType } from '../../core/events/event-type';
import { topInset } from '../../core/safe-area';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { screen } from '../../engine/screen';
import { swell } from '../../ui/kit/animations';
import { Box, Column, Row } from '../../ui/kit/box';
import { IconPlate } from '../../ui/kit/edge-button';
import { flyTo } from '../../ui/kit/flight';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { levelUpArea } from '../../ui/main-screen/areas';
import { hasTarget } from '../../ui/main-screen/button-entry';
import { buttonsAt } from '../../ui/main-screen/button-group';
import type { MainButton } from '../../ui/main-screen/main-buttons';
import { takeTurn } from '../../ui/turns/turns';
import { mainTabs } from '../bottom/tabs';
import { MainUI } from '../main-ui';
import { unlockTable } from '../unlocking/unlock-table';
import { LevelUp } from './level-up';
import '../quests/skins';

const CARD_WIDTH = 226;
const CARD_HEIGHT = 84;
/** Pixels from the top of `levelUpArea` to the middle of the card. The wreath of a new level stands there before. */
const CARD_MIDDLE_Y = 100;
/** Seconds for which the card can be read, and seconds of its flight. */
const CARD_STAY_SECONDS = 1.7;
const CARD_FLIGHT_SECONDS = 0.5;

const middleOf = ({ width, height }: Node) => ({ x: width / 2, y: height / 2 });

/** Card that says which feature has just been unlocked. Flies to the feature's new button, which appears then. */
export class NowOpen extends MyComponent {
  /** Whether a card for a new feature is visible. */
  static isOn = false;

  override onLoad(): void {
    NowOpen.isOn = false;
    this.node.ignoresTouch = true;
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    // A new level unlocks features before it is celebrated itself: its wreath has to come first.
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => this.scheduleOnce(() => this.queueCard(id)));
  }

  /** Queues a card for a new feature. Features without a button or a tab get none, so that nobody looks for one. */
  private queueCard(id: string): void {
    const [, edge] = buttonsAt('edge').find(([, row]) => row.system === id && hasTarget(row)) ?? [];
    const button = edge ?? mainTabs.find(({ system }) => system === id);
    // Uses the text of the button, so that the player recognises it.
    const title = typeof button?.text === 'string' ? button.text : unlockTable.get(id)?.name;
    if (button && title)
      takeTurn('passing', {
        waitsFor: ['boss', 'page', 'dialog'],
        // The small wreath of a new level has the same position.
        isDue: () => !NowOpen.isOn && (!LevelUp.isOn || LevelUp.isLarge),
        patience: Number.POSITIVE_INFINITY,
        open: () => this.flyCard(id, this.addCard(button, title)),
      });
    else MainUI.instance?.buttons.showNewButton(id);
  }

  private flyCard(id: string, card: MyComponent['node']): void {
    NowOpen.isOn = true;
    AudioManager.getInstance().playSound('unlock.mp3');
    const tab = this.tabNodeOf(id);
    const edge = MainUI.instance?.buttons.node;
    const [end, place] = tab ? [tab, middleOf(tab)] : [edge, { x: (edge?.width ?? 0) - 42, y: 40 }];
    const goal = end ? this.node.toLocal(place, end) : { x: this.node.width, y: 0 };
    const onArrive = () => {
      NowOpen.isOn = false;
      if (tab?.isValid) swell(tab);
      else MainUI.instance?.buttons.showNewButton(id);
    };
    flyTo(card, goal, { stays: CARD_STAY_SECONDS, seconds: CARD_FLIGHT_SECONDS, onArrive });
  }

  private tabNodeOf(id: string): Node | undefined {
    const tab = mainTabs.find(({ system }) => system === id);
    return (tab && MainUI.instance?.node.find(tab.name)) ?? undefined;
  }

  /** Adds a card whose middle lies at its position. */
  private addCard({ icon }: Pick<MainButton, 'icon'>, title: string) {
    const card = make(Box, {
      name: 'nowOpen',
      style: { position: 'absolute', width: 0, height: 0 },
      children: (
        <Row
          skin="trackerDone"
          gap={14}
          style={{
            position: 'absolute',
            left: -CARD_WIDTH / 2,
            top: -CARD_HEIGHT / 2,
            width: CARD_WIDTH,
            height: CARD_HEIGHT,
            paddingLeft: 12,
          }}
        >
          <IconPlate icon={icon} />
          <Column grow={1} style={{ marginRight: 14 }}>
            <Label look="small" color={textColor.ink.text} text="Now open" />
            <Label look="heading" color={textColor.ink.gold} text={title} fit />
          </Column>
        </Row>
      ),
    }).node;
    this.node.addChild(card);
    card.position.set(
      (levelUpArea.left + screen.width - levelUpArea.right) / 2,
      levelUpArea.top + CARD_MIDDLE_Y + topInset(),
    );
    return card;
  }
}
