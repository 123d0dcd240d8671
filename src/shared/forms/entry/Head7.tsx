import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { Crumbs } from '@/shell/frame/Crumbs';
import { PageHead } from '@/shell/frame/PageHead';

/** A page head whose trail ends with the menu's name for the page, not with the title. */
export const Head7 = (props: Omit<ComponentProps<typeof PageHead>, 'crumbs'>) => (
  <View>
    <Crumbs />
    <PageHead {...props} crumbs={false} />
  </View>
);
