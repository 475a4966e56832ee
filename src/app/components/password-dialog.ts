import { inject, Injectable } from '@angular/core';
import { Messages } from '../navigation/messages';
import { failed } from '../records/given';
import { AuthProvider } from '../services/auth-provider';
import { Changes } from '../services/changes';
import { MatchProvider } from '../services/match-provider';

const QUESTIONS = [
  { name: 'oldPassword', placeholder: '*Old Password', type: 'password' },
  { name: 'newPassword', placeholder: '*New Password', type: 'password' },
  { name: 'confirmPassword', placeholder: '*Confirm Password', type: 'password' },
] as const;

/** Lets the signed-in user change his password. */
@Injectable({ providedIn: 'root' })
export class PasswordDialog {
  private readonly messages = inject(Messages);
  private readonly auth = inject(AuthProvider);
  private readonly changes = inject(Changes);
  private readonly match = inject(MatchProvider);

  /** Asks for the passwords, and tells whether the change was made; true when it was. */
  async change(clubId: number): Promise<boolean> {
    const { userId, userName } = this.auth.user();
    if (!userId || !userName) return false;
    const send = ({ oldPassword: oldPwd = '', newPassword: newPwd = '' }: Record<string, string>) =>
      this.changes.send(() => {
        // It also keeps the user from typing another password meanwhile, which wouldn't be sent.
        const hide = this.messages.presentLoadingAfter(400, 'Loading...');
        return this.match.changePasswordAPI({ clubId, userId, userName, oldPwd, newPwd }).finally(hide);
      });
    let sent: ReturnType<typeof send> | undefined;
    // The dialog stays until the answer is there: otherwise Firefox doesn't offer to keep the new password.
    const check = async (typed: Record<string, string>) => {
      const fault = passwordFault(typed);
      if (!fault) await (sent ??= send(typed));
      return fault;
    };
    await this.messages.prompt('Change Password', QUESTIONS, { ok: 'Save', check });
    const reply = await sent;
    if (reply === undefined) return false;
    if (failed(reply)) {
      this.messages.showError('Change Password', reply.reason || 'Oops!!! Something went wrong, please try again');
      return false;
    }
    this.messages.showToast('Password Changed Successfully');
    return true;
  }
}

function passwordFault({ oldPassword, newPassword, confirmPassword }: Record<string, string>): string | undefined {
  if (!oldPassword) return 'Please enter Old Password';
  if (newPassword !== confirmPassword) return 'New Password and Confirm Password did not match';
  return newPassword ? undefined : 'Please enter New Password';
}
