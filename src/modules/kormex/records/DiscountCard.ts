/** A subscriber or discount card of the traveller. */
export interface DiscountCard {
  isSelected: boolean;
  cardType: string;
  accountNumber: string;
}
