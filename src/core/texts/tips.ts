/** Text of the tip for a currency. Value: the player's amount. */
const nameWithAmount = (name: string) => `<color=#FFF>${name}</color><color=#F1FF57>%s</color>`;

export const tipTexts = {
  tips_money: nameWithAmount('Gold: '),
  tips_bMoney: nameWithAmount('Bound Gold: '),
  tips_gold: nameWithAmount('Diamonds: '),
  tips_bGold: nameWithAmount('Bound Diamonds: '),
  tips_gongxian: nameWithAmount('Guild Contribution: '),
  tips_jifen1: nameWithAmount('Guild Gear pt: '),
  tips_dijing: nameWithAmount('Goblin coin: '),
  tips_rongyu: nameWithAmount('Honor coin: '),
  tips_huan: nameWithAmount('Transmog coin: '),
  tips_yqwz: nameWithAmount('Brave Medal: '),
  tips_youqing: nameWithAmount('Friendship Tokens: '),
  tips_mijing: nameWithAmount('Realm coin: '),
  tips_heilong: nameWithAmount('Black Dragon coin: '),
  tips_gushen: nameWithAmount("Ancient Temple Lord's Insignia: "),
  tips_zhengfudian: nameWithAmount('Conquer pt: '),
  tips_zhanchang: nameWithAmount('BG Honor: '),
  tips_zhanling: nameWithAmount('Brave Prove: '),
};
