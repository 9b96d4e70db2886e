/*
 * Sets up linting in three layers: strict TypeScript and Angular rules for the .ts files, the
 * house rules for the application's code without its specs, and template rules for HTML. Inline
 * templates are linted as HTML too, since the processor takes them out of the components.
 */
import angular from 'angular-eslint';
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import imports from 'eslint-plugin-import-x';
import tseslint from 'typescript-eslint';
import house from './scripts/house-rules.mjs';

/**
 * An entry with nothing but ignores holds for the whole configuration. The import plugin is
 * registered as 'import', so its rules go by that prefix while its settings keep 'import-x'. The
 * pattern for unresolved imports matches names that don't end in .svg, so './icon.svg' is checked
 * and './icon' is skipped.
 */
export default tseslint.config(
  { ignores: ['dist', '.angular', 'out-tsc', 'test-results', 'playwright-report'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.strict, ...tseslint.configs.stylistic, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { import: imports },
    settings: { 'import-x/extensions': ['.ts'], 'import-x/resolver-next': [createTypeScriptImportResolver()] },
    rules: {
      '@angular-eslint/component-selector': [
        'error',
        [
          { type: 'element', prefix: 'qz', style: 'kebab-case' },
          { type: 'attribute', prefix: 'qz', style: 'camelCase' },
        ],
      ],
      '@angular-eslint/directive-selector': ['error', { type: 'attribute', prefix: 'qz', style: 'camelCase' }],
      '@typescript-eslint/no-extraneous-class': ['error', { allowWithDecorator: true }],
      '@typescript-eslint/no-invalid-void-type': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { ignoreRestSiblings: true, argsIgnorePattern: '^_' }],
      'import/no-cycle': ['error', { ignoreExternal: true }],
      // The compiler takes any name that ends in .svg for an icon.
      'import/no-unresolved': ['error', { ignore: ['(?<!\\.svg)$'] }],
    },
  },
  {
    files: ['src/app/**/*.ts'],
    ignores: ['**/*.spec.ts'],
    plugins: { house },
    rules: {
      'house/imports': 'error',
      'house/pieces': 'error',
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
    },
  },

  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
);
