/** The features of a plan, by section, as in `public/assets/data/pricing-*.json`. */
export interface PricingSectionRecord {
  heading: string;
  keys?: string[];
  values?: Record<string, string | number>;
}

/**
 * These names are also the keys in the pricing files, so a change here has to be made there too.
 */
export type PlanLevel = 'basicPlan' | 'essentialPlan' | 'premiumPlan' | 'enterprisePlan';

/**
 * A level may be absent, so a lookup can give undefined.
 */
export type PricingPlansRecord = Partial<Record<PlanLevel, PricingSectionRecord[]>>;

export interface Plan {
  level: PlanLevel;
  name: string;
  price?: string;
  note?: string;
  button: string;
}

/**
 * An amount of 50 becomes `₹50.00`.
 */
const rupees = (amount: number) => amount.toLocaleString('en-US', { style: 'currency', currency: 'INR' });

/**
 * Has no price or note, and both lists share this one object.
 */
const enterprise: Plan = { level: 'enterprisePlan', name: 'Enterprise', button: 'Contact Us' };

const paid = (level: PlanLevel, name: string, amount: number): Plan => {
  return { level, name, price: rupees(amount), note: 'Team/Month', button: 'Purchase Now' };
};

/**
 * Basic is written out because its note and button differ from those that `paid` sets.
 */
export const LEAGUE_PLANS: Plan[] = [
  { level: 'basicPlan', name: 'Basic', price: rupees(0), note: 'Community', button: 'Get Started' },
  paid('essentialPlan', 'Essentials', 50),
  paid('premiumPlan', 'Premium', 150),
  enterprise,
];

export const ACADEMY_PLANS: Plan[] = [
  paid('essentialPlan', 'Essentials', 35),
  paid('premiumPlan', 'Premium', 65),
  enterprise,
];
