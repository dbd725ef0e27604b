/**
 * Plain messages for the auction, without placeholders or markup.
 */
export const auctionTexts = {
  auction_7: 'The maximum number has been listed!',
  auction_8: 'No Gear anymore!',
  auction_filter_level_error: 'Please select a valid Lv range!',
} as const;
