import type { ComponentProps } from 'react';
import { Check as PageCheck } from '@/shell/kit/Check';

export const Check = (props: ComponentProps<typeof PageCheck>) => <PageCheck {...props} wrap />;
