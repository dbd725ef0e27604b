const sellingTip = 'These items are in high demand today! Find buyers for them will strike it rich!';

export const tradingTexts = { huozhanSay: [sellingTip, sellingTip, sellingTip] } as const;
