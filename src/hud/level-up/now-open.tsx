import { AudioManager } from '../../core/audio-manager';
import { EventType } from '../../core/events/event-type';
import { topInset } from '../../core/safe-area';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { screen } from '../../engine/screen';
import { Box, Column, Row } from '../../ui/kit/box';
import { IconPlate } from '../../ui/kit/edge-button';
import { flyTo } from '../../ui/kit/flight';
import { swell } from '../../ui/kit/gestures';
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

const WIDTH = 226;
const HEIGHT = 84;
/** From the upper edge of the sky to the middle of the card: there stands the wreath of a new level, before it. */
const MIDDLE = 100;
/** Seconds in which it is read, and those of its flight. */
const STAYS = 1.7;
const FLIGHT = 0.5;

const middleOf = ({ width, height }: Node) => ({ x: width / 2, y: height / 2 });

/** Tells which function has just been unlocked, and leads the eye to its new button, which appears then. */
export class NowOpen extends MyComponent {
  /** There is something to read. */
  static isOn = false;

  override onLoad(): void {
    NowOpen.isOn = false;
    this.node.ignoresTouch = true;
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    // A new level opens it before it is celebrated itself: then its wreath comes first.
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => this.scheduleOnce(() => this.tell(id)));
  }

  /** Only of what has a button or a tab: nobody is sent to look for one. */
  private tell(id: string): void {
    const [, edge] = buttonsAt('edge').find(([, row]) => row.system === id && hasTarget(row)) ?? [];
    const button = edge ?? mainTabs.find(({ system }) => system === id);
    // As its button says it, so that it is found again.
    const title = typeof button?.text === 'string' ? button.text : unlockTable.get(id)?.name;
    if (button && title)
      takeTurn('passing', {
        waitsFor: ['boss', 'page', 'dialog'],
        // The small wreath of a new level stands at the same place.
        isDue: () => !NowOpen.isOn && (!LevelUp.isOn || LevelUp.isLarge),
        patience: Number.POSITIVE_INFINITY,
        open: () => this.show(id, this.addCard(button, title)),
      });
    else MainUI.instance?.buttons.showNewButton(id);
  }

  private show(id: string, card: MyComponent['node']): void {
    NowOpen.isOn = true;
    AudioManager.getInstance().playSound('unlock.mp3');
    const tab = this.tabOf(id);
    const edge = MainUI.instance?.buttons.node;
    const [end, place] = tab ? [tab, middleOf(tab)] : [edge, { x: (edge?.width ?? 0) - 42, y: 40 }];
    const goal = end ? this.node.toLocal(place, end) : { x: this.node.width, y: 0 };
    const onArrive = () => {
      NowOpen.isOn = false;
      if (tab?.isValid) swell(tab);
      else MainUI.instance?.buttons.showNewButton(id);
    };
    flyTo(card, goal, { stays: STAYS, seconds: FLIGHT, onArrive });
  }

  private tabOf(id: string): Node | undefined {
    const tab = mainTabs.find(({ system }) => system === id);
    return (tab && MainUI.instance?.node.find(tab.name)) ?? undefined;
  }

  /** It stands with its middle at its place. */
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
            left: -WIDTH / 2,
            top: -HEIGHT / 2,
            width: WIDTH,
            height: HEIGHT,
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
    card.position.set((levelUpArea.left + screen.width - levelUpArea.right) / 2, levelUpArea.top + MIDDLE + topInset());
    return card;
  }
}
