/**
 * Builds the texts about using, trading and describing items, mostly by wrapping a template in a
 * black outline. `getitem` can't go through this function, which would close the outline: it stays
 * open there, so that text appended to it lands inside and has to bring the closing tag.
 */
const addOutline = (text: string) => `<outline color=black width=2>${text}</outline>`;

/**
 * Where a colour is a value, it comes right before its text: `baoku1` takes colour, number,
 * reward, and `tipsTypeDesc2` takes a white text, then the colour and the text in brackets.
 * `useMountItemHint` takes the name of a picture as its second value, between the mounts owned and
 * the amount received.
 */
export const itemTexts = {
  getitem: '<outline color=black width=2><color=#ffffff>Obtain:  </color>',
  showUseItemTips: addOutline(
    'Your collection <color=#ffffff>%s</color> has reached max stars! Using it will grant <color=#ffffff>%s</color>. Confirm use?',
  ),
  useLookItemHint: addOutline(
    'You already have <color=#ffffff>%s</color>. Use this one to get <color=#ffffff>%s</color> instead?',
  ),
  useMountItemHint: addOutline(
    "<color=#ffffff>You own <color=#47a4ff>%s</color> mounts. Use to receive <img src='%s'/><color=#2eef15>%s</color>?</color>",
  ),
  guild_tips_1: addOutline("<color=#ffffff>Donate %s, to get <img src='pub_jifen'/>%s</color>"),
  guild_tips_2: addOutline("<color=#ffffff>Exchange %s, cost <img src='pub_jifen'/>%s</color>"),
  upgradeFenjieTip: addOutline(
    '<color=#ffffff>This Gear has been upgraded or refined. Disenchanting will refund all materials. Proceed?</color>',
  ),
  baoku1: addOutline('<color=#FFFFFF>Still need <color=%s>%s</color> to receive %s</color>'),
  txt_7:
    '<outline color=black width=2><color=%s>%s</color></outline><outline color=black width=2><color=#FFFFFF>/</color></outline><outline color=black width=2><color=#ffffff>%s</color></outline>',
  tipsTypeDesc1: addOutline('<color=#FFFFFF>%s</color>'),
  tipsTypeDesc2: addOutline('<color=#FFFFFF>%s</color>  <color=%s>【%s】</color>'),
  tipsTypeDesc3: addOutline('<color=#FFFFFF>Req Class: </color>  <color=%s>%s</color>'),
  tipsDesc: addOutline('<color=#81EA5C>%s</color>'),
  tipsNeedLv: addOutline('<color=#FFFFFF>Req Lv: <color=%s>%s</color></color>'),
} as const;
