/** The signed-in academy user, as requests about his own things need him. */
export interface AcademyUser {
  clubId: number;
  userTypeId: number;
  userType: string;
}

export interface AcademyInfoRecord {
  name: string;
  logo_file_path: string;
  /** Markup. */
  about: string;
  address: string;
  city: string;
  state: string;
  country: string;
  zipcode: string;
  phone: string;
  email: string;
}

/** Pictures of facilities, events, coaches, programs and their players are on the academy site. */
export interface AcademyFacilityRecord {
  name: string;
  imagePath: string;
  /** Markup. */
  description: string;
}

export interface AcademyEventRecord {
  event: string;
  coverPhotoPath?: string;
  startDate?: string;
  endDate?: string;
  startTime?: string;
  endTime?: string;
  createdBy?: string;
  location?: string;
  /** Markup. */
  description: string;
}

export interface AcademyCoachRecord {
  id: number;
  fName: string;
  lName: string;
  profileImagePath: string;
  experience: string;
  gamesPlayed: number;
  coachSkills?: { name: string }[];
  /** Markup. */
  details: string;
}

export interface AcademyProgram {
  id: number;
  name: string;
  categoryName: string;
  coachName: string;
  coverPhotoPath: string;
  startDate?: string;
  endDate?: string;
  enrollLastDate?: string;
  startTime?: string;
  endTime?: string;
  /** The number of days. */
  duration?: number;
  price: number;
  /** An amount of money, although the name says percent. */
  discountPercent: number;
  currency: string;
  /** Markup, like `description`. */
  details: string;
  description: string;
  programBatches?: ProgramBatch[];
}

export interface ProgramBatch {
  batchId: number;
  batchName: string;
}

/** The batch that is chosen at first; 0 when the program has none. */
export const firstBatch = ({ programBatches }: AcademyProgram) => programBatches?.[0]?.batchId ?? 0;

export const programChoices = (programs: readonly AcademyProgram[] = []) =>
  programs.map(({ id, name }) => ({ label: name, value: id }));

export const batchChoices = ({ programBatches = [] }: Partial<AcademyProgram> = {}) =>
  programBatches.map(({ batchId, batchName }) => ({ label: batchName, value: batchId }));

export interface ProgramPlayer {
  playerID: number;
  firstName: string;
  lastName: string;
  profilepic_file_path: string;
}

export interface AttendanceRequest {
  clubId: number;
  userTypeId: number;
  programId: number;
  batchId: number;
  /** "january" */
  month: string;
  year: number;
}

export interface AttendanceMonthRecord {
  totalPresents: number;
  totalAbsents: number;
  /** "Y" for present. */
  attendanceDays: { dayNumber: number; status: string }[];
}

export interface AcademyUserRecord {
  playerID: number;
  firstName: string;
  lastName: string;
  /** 2009-05-31 */
  dateOfBirth?: string;
  contactNo?: string;
  email?: string;
  /** The person to call in an emergency. */
  primaryName?: string;
  primaryRelation?: string;
  primaryPhone?: string;
  /** The documents and the picture are on the resource site; empty when there is none. */
  idProofPath?: string;
  addressProofPath?: string;
  profilepic_file_path?: string;
}

/** The texts of the contact form, already encoded for an address. */
export interface AcademyContactForm {
  name: string;
  email: string;
  phone: string;
  message: string;
}

export interface UploadedFileReply {
  status: 'success' | 'failure';
  path?: string;
}
