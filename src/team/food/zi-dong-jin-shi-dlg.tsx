import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { circle, type Drawing } from '../../ui/kit/art/drawing';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, Popup } from '../../ui/kit/frame';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Painting } from '../../ui/kit/painting';
import { EmptyState } from '../../ui/kit/panel';
import { Scene } from '../../ui/kit/scene';
import { addScrollMarks, SCROLL_PADDING } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { UserModelComp } from '../../ui/model/user-model-comp';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { camp } from './camp';
import { FoodRow } from './food-row';
import './icons';
import { ownFoods, selectedFoodId, selectFood } from './foods';

const { good, muted, text } = textColor.vellum;
const NO_FOOD_TEXT = 'No food chosen';
const CHOOSE_FOOD_HINT = 'Tap a food to eat it automatically when hurt';
/** Position and scale of the character in the picture. */
const FIGURE_POSITION = { x: 236, y: 236, scale: 1.5 };
const LIST_HEIGHT = 404;
const emptyCircle = (): Drawing => [{ d: circle(16, 16, 13), line: '#B9A67C', width: 3, fill: '#FFFDF6' }];

/** Dialog for the food that the character eats automatically when he is hurt. */
export class ZiDongJinShiDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly figure = UserModelComp.create();
  private readonly plate = make(Row, { gap: 12, style: { height: 64, paddingHorizontal: 18 }, skin: 'plate' });
  private readonly foods = make(Column, { name: 'foods', gap: 10 });
  private readonly scroll = make(ScrollView, {
    style: { height: LIST_HEIGHT + 2 * SCROLL_PADDING, margin: -SCROLL_PADDING },
    contentStyle: { padding: SCROLL_PADDING },
    children: this.foods,
  });

  view = () => (
    <Popup
      title="Setting Foods"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ gap: 16, padding: 26, paddingBottom: 8, alignItems: 'stretch' }}
    >
      <Box style={{ height: 264 }}>
        <Scene makeDrawing={camp} />
        {this.figure}
        <Row style={{ position: 'absolute', right: 16, top: 16 }}>{this.plate}</Row>
      </Box>
      <Label look="caption" color={muted} align="center" text={CHOOSE_FOOD_HINT} />
      {this.scroll}
      <Foot>
        <Button name="btnShop" text="Shop" grow={1} onTap={() => LayerManager.showDlgById(DialogName.ZiDongShopDlg)} />
      </Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.scroll, 'page');
    this.figure.node.position.copyFrom(FIGURE_POSITION);
    this.figure.node.scale.set(FIGURE_POSITION.scale);
    drawnBy(this, () => this.draw(), { on: [EventType.ITEM_CHANGE, EventType.ZIDONG_JINSHI_SET] });
  }

  override refresh(): void {
    this.figure.showPlayer();
    this.draw();
  }

  private draw(): void {
    const foods = ownFoods();
    const chosen = selectedFoodId();
    const name = foods.find(({ id }) => id === chosen)?.name ?? NO_FOOD_TEXT;
    this.plate.replaceChildren([
      <Icon icon="meal" size={40} />,
      <Label look="heavy" color={textColor.ink.gold} text={name} />,
    ]);
    this.foods.replaceChildren(
      foods.length ? (
        foods.map((food) => {
          const isChosen = food.id === chosen;
          return (
            // A second tap deselects the food.
            <FoodRow food={food} isChosen={isChosen} onChoose={() => selectFood(isChosen ? '' : food.id)}>
              <Column align="flex-end" gap={4}>
                <Label look="small" color={muted} text="Remains:" />
                <Label look="heading" color={isChosen ? good : text} text={`${food.count}`} />
              </Column>
              <Row justify="center" style={{ width: 44 }}>
                {isChosen ? (
                  <SkinPicture skin="inUse" />
                ) : (
                  <Painting makeDrawing={emptyCircle} style={{ width: 32, height: 32 }} />
                )}
              </Row>
            </FoodRow>
          );
        })
      ) : (
        <Column justify="center" style={{ height: LIST_HEIGHT }}>
          <EmptyState icon="meal" text="No food in your bag" hint="You can buy some in the shop." />
        </Column>
      ),
    );
  }
}
