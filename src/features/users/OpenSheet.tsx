import { CompanySheet } from './CompanySheet';
import { NewUserSheet } from './NewUserSheet';
import { ResetSheet } from './ResetSheet';
import { RoleSheet } from './RoleSheet';
import type { Company, Role, UserRecord } from './records';
import type { UserAdmin } from './requests';
import { SignUpSheet } from './SignUpSheet';
import { UserSheet } from './UserSheet';
import type { NewUser } from './userForm';

/** What lies over the page. */
export type Open =
  | { sheet: 'new'; first: NewUser }
  | { sheet: 'edit' | 'approve'; user: UserRecord }
  | { sheet: 'password'; user: UserRecord; isUnsure?: boolean }
  | { sheet: 'role'; role?: Role }
  | { sheet: 'company'; company?: Company };

type Props = {
  admin: UserAdmin;
  open: Open;
  onOpen: (sheet: Open) => void;
  onClose: () => void;
};

export function OpenSheet({ admin, open, onOpen, onClose }: Props) {
  const common = { admin, onClose };
  switch (open.sheet) {
    case 'new':
      return (
        <NewUserSheet
          {...common}
          first={open.first}
          onFound={user => onOpen({ sheet: 'password', user, isUnsure: true })}
        />
      );
    case 'role':
      return <RoleSheet {...common} role={open.role} />;
    case 'company':
      return <CompanySheet {...common} company={open.company} />;
  }
  // As it is by now; one that somebody else has deleted stays until the sheet is closed.
  const user = admin.data.users.find(({ id }) => id === open.user.id) ?? open.user;
  if (open.sheet === 'password') return <ResetSheet {...common} user={user} isUnsure={open.isUnsure} />;
  if (open.sheet === 'approve') return <SignUpSheet {...common} user={user} />;
  return <UserSheet {...common} user={user} onPassword={() => onOpen({ sheet: 'password', user })} />;
}
