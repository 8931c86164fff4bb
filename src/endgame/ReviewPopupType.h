/*
 * Names the possible answers to whether a review popup is due.
 */
#pragma once

enum class ReviewPopupType : int {
    DONT_SHOW = 0,
    CORVEL_REVIEW_POPUP = 1,
    STORE_BUILT_IN_POPUP = 2,
};
