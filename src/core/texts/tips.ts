/** Text of the tip for a currency. Value: the player's amount. */
const amount = (name: string) => `<color=#FFF>${name}</color><color=#F1FF57>%s</color>`;

export const tipTexts = {
  tips_money: amount('Gold: '),
  tips_bMoney: amount('Bound Gold: '),
  tips_gold: amount('Diamonds: '),
  tips_bGold: amount('Bound Diamonds: '),
  tips_gongxian: amount('Guild Contribution: '),
  tips_jifen1: amount('Guild Gear pt: '),
  tips_dijing: amount('Goblin coin: '),
  tips_rongyu: amount('Honor coin: '),
  tips_huan: amount('Transmog coin: '),
  tips_yqwz: amount('Brave Medal: '),
  tips_youqing: amount('Friendship Tokens: '),
  tips_mijing: amount('Realm coin: '),
  tips_heilong: amount('Black Dragon coin: '),
  tips_gushen: amount("Ancient Temple Lord's Insignia: "),
  tips_zhengfudian: amount('Conquer pt: '),
  tips_zhanchang: amount('BG Honor: '),
  tips_zhanling: amount('Brave Prove: '),
};
