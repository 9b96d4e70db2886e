export const withoutTags = (text: string): string => text.replace(/<[^>]+>/g, '');
