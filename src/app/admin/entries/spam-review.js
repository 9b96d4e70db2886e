/*
 * Starts the spam review as soon as this module is loaded.
 */
import { startSpamReview } from './main.js';

startSpamReview();
