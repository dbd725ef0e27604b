export const shopTexts = {
  show_prompt_recharge:
    '<outline color=black width=2><color=#FFFC00>Use <color=#00FF00>%s</color> for this purchase instead?</color></outline>',
  show_yuanjing_recharge:
    "<outline color=black width=2><color=#FFFC00>Spend <img src='pub_yuanjing' width=42 height=42 offset=-10/><color=#00FF00>%s</color> to purchase?</color></outline><br/>(Full amount required - insufficient balance will cancel transaction)",
  zunXiangTimeTxt:
    '<outline color=black width=2><color=#ffffff>Time Remaining: <color=#2EEF15>%s</color></color></outline>',
  leichong1: 'Requirements not met',
  leichong2: 'Requirements met',
  leichong3: 'Claimed',
  leichong4: 'Day %s ',
  libaoLimitTxt: 'Purchase Limit: %s/%s',
  shenmi_shoptxt: '<outline color=black width=2>Weekly purchases: <color=%s>%s</color>/%s</outline>',
  shengwang_guide1:
    '<outline color=black width=2><color=#ffffff>Defeat </color><color=#47a4ff>monsters of level 20 and above</color><color=#ffffff> for </color><color=#2EEF15>Highgate Rep</color></outline>',
  shengwang_guide2:
    '<outline color=black width=2><color=#ffffff>Complete repeat quest: </color><color=#47a4ff>%s</color><color=#ffffff> for </color><color=#2EEF15>%s</color></outline>',
  shengwang_guide3:
    '<outline color=black width=2><color=#ffffff>Defeat </color><color=#47a4ff>monsters of level 20 and above</color><color=#ffffff> for </color><color=#2EEF15>Ashen Hearth Rep</color></outline>',
  shenmi_shopOpentxt: '<outline color=black width=2><color=%s>%s</color></outline>',
} as const;
